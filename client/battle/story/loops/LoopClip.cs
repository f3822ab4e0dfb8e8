using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A part of the timeline that a <see cref="LoopTrack"/> can repeat.</summary>
public class LoopClip : PlayableAsset
{
    public LoopBehaviour behavior = new();

    public override TimelineClipCaps ClipCaps => TimelineClipCaps.Looping;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner) => Playable.Create(graph, behavior);
}
