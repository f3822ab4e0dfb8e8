using Cinderhold.Engine;

namespace ParticleEffect;

public delegate void OnStepFinish(IParticleProcessor processor);
public delegate void OnStart(IParticleProcessor processor);

/// <summary>The flight of one object.</summary>
public interface IParticleProcessor
{
    BaseAnimationProcessorContext baseContext { get; }
    SceneObject particle { get; }
    event OnStepFinish? onStepFinish;
    event OnStart? onStart;

    /// <summary>Ends the flight at once, as if the object had arrived.</summary>
    void StopProcessor();
}
