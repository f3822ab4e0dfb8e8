using Cinderhold.Engine;

namespace ParticleEffect;

public abstract class BaseAnimationProcessor(SceneObject particle, BaseAnimationProcessorContext baseContext) : IParticleProcessor
{
    public virtual event OnStepFinish? onStepFinish;
    public virtual event OnStart? onStart;

    public virtual BaseAnimationProcessorContext baseContext { get; } = baseContext;
    public virtual SceneObject particle { get; } = particle;

    public virtual void StopProcessor() => OnStepFinishEvent();

    protected virtual void DoStopProcessor()
    {
    }

    protected virtual void DoStartProcessor()
    {
    }

    protected void OnStepFinishEvent()
    {
        DoStopProcessor();
        onStepFinish?.Invoke(this);
    }

    protected void OnStartEvent()
    {
        DoStartProcessor();
        onStart?.Invoke(this);
    }
}
