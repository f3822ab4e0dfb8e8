using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Computes the corners of sprites: one quad, or nine and more when a sprite with borders is stretched.</summary>
internal static class SpriteQuads
{
    /// <summary>A section of one axis, as a range in the rectangle and a range in the texture.</summary>
    internal readonly record struct Piece(float From, float To, float UvFrom, float UvTo);

    private const int MostPieces = 64;

    public static void Write(Span<QuadVertex> corners, Rect rect, Rect uv, Color32 color, in Matrix4x4 place)
    {
        var quad = new ReadyQuad();
        quad.Paint(uv, color);
        quad.Place(rect, place);
        quad.Write(corners);
    }

    /// <summary>Divides an axis of a sprite at its borders. The middle is stretched or, when tiled, repeated.</summary>
    /// <param name="length">The length of the axis, in the same unit as the borders and the length of a tile.</param>
    /// <returns>The number of sections.</returns>
    public static int Cut(Span<Piece> pieces, float length, float low, float high, float tile, bool tiled, bool flip, float uvFrom, float uvTo)
    {
        float uvPerUnit = (uvTo - uvFrom) / MathF.Max(low + tile + high, 1e-6f);
        float uvLow = uvFrom + low * uvPerUnit, uvHigh = uvTo - high * uvPerUnit;
        // When the length is too small for the borders, they are shortened evenly.
        float shrink = MathF.Min(1, length / MathF.Max(low + high, 1e-6f));
        (low, high) = (low * shrink, high * shrink);

        int count = 0;
        if (low > 0) pieces[count++] = new(0, low, uvFrom, uvLow);
        float middle = length - low - high, at = low;
        if (middle > 1e-6f)
        {
            float step = tiled && tile > 0 ? MathF.Max(tile, middle / (MostPieces - 2)) : middle;
            for (; at < length - high - 1e-6f && count < MostPieces - 1; at += step)
            {
                float part = MathF.Min(1, (length - high - at) / step);
                pieces[count++] = new(at, at + step * part, uvLow, uvLow + (uvHigh - uvLow) * part);
            }
        }
        if (high > 0) pieces[count++] = new(length - high, length, uvHigh, uvTo);

        if (flip)
            foreach (ref var piece in pieces[..count]) piece = new(length - piece.To, length - piece.From, piece.UvTo, piece.UvFrom);
        return count;
    }

    public static Span<Piece> Pieces(Span<Piece> room, Sprite sprite, float length, bool vertical, bool tiled, bool flip)
    {
        float unit = 1 / sprite.PixelsPerUnit;
        var uv = sprite.UvRect;
        float low = (vertical ? sprite.Border.Y : sprite.Border.X) * unit, high = (vertical ? sprite.Border.W : sprite.Border.Z) * unit;
        float own = (vertical ? sprite.Rect.Height : sprite.Rect.Width) * unit;
        return room[..Cut(room, length, low, high, own - low - high, tiled, flip, vertical ? uv.Y : uv.X, vertical ? uv.YMax : uv.XMax)];
    }

    public const int Room = MostPieces;
}
