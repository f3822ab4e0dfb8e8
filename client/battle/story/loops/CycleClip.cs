using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A clip with a table of parts that are repeated during dialogues.</summary>
public class CycleClip : PlayableAsset
{
    public CycleBehaviour behavior = new();

    public override TimelineClipCaps ClipCaps => TimelineClipCaps.Looping;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner) => Playable.Create(graph, behavior);
}
