using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>How a sprite fills a size that is not its own.</summary>
public enum SpriteDrawMode
{
    /// <summary>It keeps its own size.</summary>
    Simple,
    /// <summary>The borders keep theirs, the middle stretches.</summary>
    Sliced,
    /// <summary>The borders keep theirs, the middle repeats.</summary>
    Tiled,
}

/// <summary>Shows a sprite at its object's place.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Authored] public Sprite? Sprite { get; set; }
    [Authored] public Color Color { get; set; } = Color.White;
    [Authored] public bool FlipX { get; set; }
    [Authored] public bool FlipY { get; set; }
    [Authored] public SpriteDrawMode DrawMode { get; set; }

    /// <summary>In units, for the modes that stretch.</summary>
    [Authored] public Vector2 Size { get; set; } = Vector2.One;

    public override Bounds Bounds => Sprite == null
        ? new Bounds(Transform.Position, Vector3.Zero)
        : Sprite.Bounds.Transformed(Transform.LocalToWorld);
}
