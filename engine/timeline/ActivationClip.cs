namespace Cinderhold.Engine;

/// <summary>Activates the target of its track.</summary>
public sealed class ActivationClip : PlayableAsset
{
    public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner) => Playable.Create(graph, new Behavior());

    public sealed class Behavior : PlayableBehavior;
}
