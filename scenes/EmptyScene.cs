using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Nothing but the window: to see that scenes open at all.</summary>
public sealed class EmptyScene : VisualScene
{
    public override string About => "an empty world";
    public override void Build() => new SceneObject("nothing");
}
