namespace Cinderhold.Engine;

public enum PlayState { Paused, Playing }

/// <summary>What a behavior is told with each call.</summary>
/// <param name="DeltaTime">Seconds that the timeline went on since the last frame; 0 when it jumped or was only looked at.</param>
/// <param name="EffectivePlayState">Paused in every call that ends its playing.</param>
/// <param name="Weight">How much its clip counts, below 1 while it blends with a neighbor.</param>
public readonly record struct PlayableFrame(float DeltaTime, PlayState EffectivePlayState, float Weight);

/// <summary>
/// What a clip or a track does while its timeline runs. A clip asset holds one as its template; each graph gets copies,
/// with the authored members of the template.
/// </summary>
[Authored]
public abstract class PlayableBehavior
{
    /// <summary>The graph is built, or torn down: between the two it may be played any number of times.</summary>
    public virtual void OnPlayableCreate(Playable playable) { }
    public virtual void OnPlayableDestroy(Playable playable) { }

    public virtual void OnGraphStart(Playable playable) { }
    public virtual void OnGraphStop(Playable playable) { }

    /// <summary>The timeline enters the clip, or goes on inside it.</summary>
    public virtual void OnPlay(Playable playable, PlayableFrame frame) { }
    /// <summary>The timeline leaves the clip, or is paused or stopped inside it.</summary>
    public virtual void OnPause(Playable playable, PlayableFrame frame) { }

    /// <summary>In each frame inside the clip; all of them before the first <see cref="ProcessFrame"/>.</summary>
    public virtual void PrepareFrame(Playable playable, PlayableFrame frame) { }
    /// <param name="target">What the track moves, if it names something.</param>
    public virtual void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target) { }
}
