using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A canvas element that shows a sprite, or a plain color when it has no sprite.</summary>
public sealed class CanvasImage : CanvasGraphic
{
    // A sprite with 100 pixels per world unit appears in its own pixel size on a canvas.
    private const float UnitsPerUnit = 100;

    [Authored] public Sprite? Sprite { get; set => Change(ref field, value); }
    [Authored] public SpriteType Type { get; set => Change(ref field, value); }

    /// <summary>The visible part of a filled image, from 0 to 1, and the side at which it begins.</summary>
    [Authored] public float FillAmount { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;
    [Authored] public FillDirection FillDirection { get; set => Change(ref field, value); } = FillDirection.Circle;
    [Authored] public bool FillInverted { get; set => Change(ref field, value); }

    private protected override Texture? Texture => Sprite == null ? null : Sprite.Texture;
    private protected override Material DefaultMaterial => DefaultMaterials.Sprite;

    private protected override void Fill(List<Vector3> vertices, List<Vector2> uvs)
    {
        var rect = Rectangle.Rect;
        var uv = Sprite == null ? new Rect(0, 0, 1, 1) : Sprite.UvRect;
        var shape = new PictureShape(new(rect.XMin, rect.YMin, rect.XMax, rect.YMax), new(uv.XMin, uv.YMin, uv.XMax, uv.YMax), vertices, uvs);
        if (Type == SpriteType.Partial) shape.Fill(FillDirection, FillAmount, FillInverted);
        else if (Sprite == null || Type == SpriteType.Stretched) shape.Stretch();
        else
        {
            float scale = UnitsPerUnit / Sprite.PixelsPerUnit;
            var size = Sprite.Rect.Size;
            if (Type == SpriteType.Repeated) shape.Tile(size * scale);
            else shape.Slice(Sprite.Border * scale, Sprite.Border / new Vector4(size, size.X, size.Y), size * scale, SpriteCenter.Stretched);
        }
    }
}
