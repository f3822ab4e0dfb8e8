using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The parts of a waiting indicator, on its root beside a panel of its own.</summary>
public class IndicatorCircle : Component
{
    public SceneObject circle = null!;
    public SpriteWidget mask = null!;
    public BoxCollider indiCollider = null!;
    public Label lblContent = null!;
}
