namespace Cinderhold.Engine;

public enum PlayState { Paused, Playing }

/// <summary>The state of the timeline at a call of a behavior.</summary>
/// <param name="DeltaTime">The time in seconds since the last frame; 0 after a jump, and when a single moment is shown.</param>
/// <param name="EffectivePlayState">Paused in every call that ends the playing.</param>
/// <param name="Weight">The weight of the clip, below 1 while it blends with another one.</param>
public readonly record struct PlayableFrame(float DeltaTime, PlayState EffectivePlayState, float Weight);

/// <summary>
/// The behavior of a clip or track. The clip's asset holds one as a template; each graph uses copies with the same authored
/// members.
/// </summary>
[Authored]
public abstract class PlayableBehavior
{
    /// <summary>
    /// Called when the graph is built, and below, when it is destroyed. In between, it can be played any number of times.
    /// </summary>
    public virtual void OnPlayableCreate(Playable playable) { }
    public virtual void OnPlayableDestroy(Playable playable) { }

    public virtual void OnGraphStart(Playable playable) { }
    public virtual void OnGraphStop(Playable playable) { }

    /// <summary>Called when the timeline enters the clip or resumes inside it.</summary>
    public virtual void OnPlay(Playable playable, PlayableFrame frame) { }
    /// <summary>Called when the timeline leaves the clip, or is paused or stopped inside it.</summary>
    public virtual void OnPause(Playable playable, PlayableFrame frame) { }

    /// <summary>Called in each frame inside the clip, for all clips before the first <see cref="ProcessFrame"/>.</summary>
    public virtual void PrepareFrame(Playable playable, PlayableFrame frame) { }
    /// <param name="target">The object that the track animates, if it names one.</param>
    public virtual void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target) { }
}
