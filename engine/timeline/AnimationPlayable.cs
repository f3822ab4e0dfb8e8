/*
 * Carries an animation clip into a running graph as data only: its behavior overrides no callback,
 * and AnimationTrack's mixer reads the clip from it.
 */
namespace Cinderhold.Engine;

/// <summary>Plays an animation clip on a timeline.</summary>
public sealed class AnimationPlayable : PlayableAsset
{
    public AnimationClip? Clip;

    public override TimelineClipCaps ClipCaps => TimelineClipCaps.All;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner) => Playable.Create(graph, new Behavior { Clip = Clip });

    public sealed class Behavior : PlayableBehavior
    {
        public AnimationClip? Clip;
    }
}
