using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A button on a box of fireworks.</summary>
[Authored]
public sealed class PetardButtonView
{
    public int Row;
    public int Column;
    public SpriteRenderer? Sp;
    public SceneObject? FxPoint;
}
