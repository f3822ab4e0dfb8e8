using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// A renderer that is one quad, as most sprites are: all that its picture needs, in the 64 bytes that a processor fetches
/// at once. With thousands of them in a frame, fetching takes longer than all the arithmetic.
/// </summary>
[StructLayout(LayoutKind.Sequential, Size = 64)]
internal struct ReadyQuad
{
    /// <summary>The lower left corner in the world, and the ways along the lower and the left edge; u as the fourth number.</summary>
    public Vector4 Corner, Right, Up;
    public float Bottom, Top;
    public Color32 Color;

    /// <param name="uv">May run backwards, for what is mirrored.</param>
    public void Paint(Rect uv, Color32 color)
    {
        (Corner.W, Right.W, Up.W) = (uv.X, uv.Width, 0);
        (Bottom, Top, Color) = (uv.Y, uv.Y + uv.Height, color);
    }

    /// <param name="rect">Its place from the object's own.</param>
    public void Place(Rect rect, in Matrix4x4 place)
    {
        var right = new Vector4(place.M11, place.M12, place.M13, 0);
        var up = new Vector4(place.M21, place.M22, place.M23, 0);
        var (u, width) = (Corner.W, Right.W);
        Corner = new Vector4(place.M41, place.M42, place.M43, u) + right * rect.X + up * rect.Y;
        Right = right * rect.Width;
        Right.W = width;
        Up = up * rect.Height;
    }

    public readonly void Write(Span<QuadVertex> corners)
    {
        corners[3] = QuadVertex.Of(Corner + Right, Bottom, Color);
        corners[2] = QuadVertex.Of(Corner + Right + Up, Top, Color);
        corners[1] = QuadVertex.Of(Corner + Up, Top, Color);
        corners[0] = QuadVertex.Of(Corner, Bottom, Color);
    }

    /// <summary>Follows its object, without a look at the sprite or its renderer.</summary>
    public void Follow(ref DrawEntry entry, in Rect rect)
    {
        ref readonly var place = ref entry.Transform!.LocalToWorld;
        Place(rect, place);
        Vector4 across = (Right + Up) / 2, other = (Right - Up) / 2, center = Corner + across;
        across.W = other.W = 0;
        entry.Center = new Vector3(center.X, center.Y, center.Z);
        entry.Radius = MathF.Sqrt(MathF.Max(across.LengthSquared(), other.LengthSquared()));
        // What stands on the ground is ordered by its foot.
        entry.Stand = place.Translation;
        entry.Stale = Stale.Nothing;
    }
}
