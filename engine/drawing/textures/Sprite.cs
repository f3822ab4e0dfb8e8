using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A part of a texture with a size in the world.</summary>
public sealed class Sprite : EngineObject
{
    /// <param name="rect">In pixels of the texture, from its lower left corner.</param>
    /// <param name="pivot">The point that lies on the object's place: (0, 0) is the lower left corner, (1, 1) the upper right one.</param>
    /// <param name="border">What keeps its size when the sprite is stretched: left, bottom, right, top, in pixels.</param>
    public Sprite(Texture2D texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 100, Vector4 border = default)
    {
        (Texture, Rect, Pivot, PixelsPerUnit, Border) = (texture, rect, pivot * rect.Size, pixelsPerUnit <= 0 ? 100 : pixelsPerUnit, border);
        float width = Math.Max(1, texture.Width), height = Math.Max(1, texture.Height);
        UvRect = new Rect(rect.X / width, rect.Y / height, rect.Width / width, rect.Height / height);
        LocalRect = new Rect(-Pivot.X / PixelsPerUnit, -Pivot.Y / PixelsPerUnit, rect.Width / PixelsPerUnit, rect.Height / PixelsPerUnit);
    }

    /// <summary>The whole texture, seen about its middle.</summary>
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
    /// <summary>In pixels from the lower left corner of <see cref="Rect"/>.</summary>
    public Vector2 Pivot { get; }
    public float PixelsPerUnit { get; }
    public Vector4 Border { get; }

    /// <summary>Where it lies in the texture, 0 to 1.</summary>
    public Rect UvRect { get; }
    /// <summary>Where it lies about its pivot, in units.</summary>
    public Rect LocalRect { get; }
    public Bounds Bounds => new(new Vector3(LocalRect.Center, 0), new Vector3(LocalRect.Size, 0));
}
