using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// A renderer that consists of one quad, as most sprites do. All data for drawing it fits into the 64 bytes that a processor
/// fetches at once, since with thousands of quads memory access takes longer than the arithmetic.
/// </summary>
[StructLayout(LayoutKind.Sequential, Size = 64)]
internal struct ReadyQuad
{
    /// <summary>
    /// The lower left corner in the world, and the vectors along the lower and the left edge. The fourth number of each belongs to
    /// u.
    /// </summary>
    public Vector4 Corner, Right, Up;
    public float Bottom, Top;
    public Color32 Color;

    /// <param name="uv">The texture coordinates. They may run backwards when the sprite is mirrored.</param>
    public void Paint(Rect uv, Color32 color)
    {
        Corner.W = uv.X;
        Right.W = uv.Width;
        Up.W = 0;
        Bottom = uv.Y;
        Top = uv.Y + uv.Height;
        Color = color;
    }

    /// <param name="rect">The quad's rectangle relative to its object.</param>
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

    /// <summary>Updates the position from the transform alone, without access to the sprite or its renderer.</summary>
    public void Follow(ref DrawEntry entry, in Rect rect)
    {
        ref readonly var place = ref entry.Transform!.LocalToWorld;
        Place(rect, place);
        Vector4 across = (Right + Up) / 2, other = (Right - Up) / 2, center = Corner + across;
        across.W = other.W = 0;
        entry.Center = new Vector3(center.X, center.Y, center.Z);
        entry.Radius = MathF.Sqrt(MathF.Max(across.LengthSquared(), other.LengthSquared()));
        // Objects that stand on the ground are sorted by the position of their foot.
        entry.Stand = place.Translation;
        entry.Stale = Stale.Nothing;
    }
}
