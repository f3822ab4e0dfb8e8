using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>An empty window, to check that scenes can be opened.</summary>
public sealed class EmptyScene : VisualScene
{
    public override string About => "an empty world";
    public override void Build() => new SceneObject("nothing");
}
