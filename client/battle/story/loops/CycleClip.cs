using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Carries a table of stretches that repeat while dialogues are read.</summary>
public class CycleClip : PlayableAsset
{
    public CycleBehaviour behavior = new();

    public override TimelineClipCaps ClipCaps => TimelineClipCaps.Looping;

    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner) => Playable.Create(graph, behavior);
}
