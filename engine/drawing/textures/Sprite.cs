using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A part of a texture, with a size in the world.</summary>
public sealed class Sprite : EngineObject
{
    /// <param name="rect">The part of the texture, in pixels from its lower left corner.</param>
    /// <param name="pivot">The point that lies at the object's position, from (0, 0), the lower left corner, to (1, 1), the upper
    /// right one.</param>
    /// <param name="border">The borders that keep their size when the sprite is stretched: left, bottom, right, top, in pixels.</param>
    public Sprite(Texture2D texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default)
    {
        Texture = texture;
        Rect = rect;
        Pivot = pivot * rect.Size;
        PixelsPerUnit = pixelsPerUnit <= 0 ? 100 : pixelsPerUnit;
        Border = border;
        float width = Math.Max(1, texture.Width), height = Math.Max(1, texture.Height);
        UvRect = new Rect(rect.X / width, rect.Y / height, rect.Width / width, rect.Height / height);
        LocalRect = new Rect(-Pivot.X / PixelsPerUnit, -Pivot.Y / PixelsPerUnit, rect.Width / PixelsPerUnit, rect.Height / PixelsPerUnit);
    }

    /// <summary>Creates a sprite of the whole texture, with the pivot in its center.</summary>
    public Sprite(Texture2D texture, float pixelsPerUnit = 100)
        : this(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f), pixelsPerUnit)
    {
        Name = texture.Name;
    }

    private protected override EngineObject CopyAsset() => new Sprite(Texture, Rect, Pivot / Rect.Size, PixelsPerUnit, Border) { Name = Name };
    private protected override void OnDestroying()
    {
        Painter.AreLooksStale = true;
        DrawLooks.ForgetSoon();
    }

    public Texture2D Texture { get; }
    public Rect Rect { get; }
    /// <summary>The pivot in pixels, from the lower left corner of <see cref="Rect"/>.</summary>
    public Vector2 Pivot { get; }
    public float PixelsPerUnit { get; }
    public Vector4 Border { get; }

    /// <summary>The sprite's rectangle in the texture, from 0 to 1.</summary>
    public Rect UvRect { get; }
    /// <summary>The sprite's rectangle around its pivot, in units.</summary>
    public Rect LocalRect { get; }
    public Bounds Bounds => new(new Vector3(LocalRect.Center, 0), new Vector3(LocalRect.Size, 0));
}
