using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A stretch of a <see cref="LoopTrack"/>.</summary>
public class LoopClip : PlayableAsset
{
    public LoopBehaviour behavior = new();

    public override TimelineClipCaps ClipCaps => TimelineClipCaps.Looping;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner) => Playable.Create(graph, behavior);
}
