using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Creates the quads of a picture: stretched, in nine slices, tiled, or partly filled.</summary>
/// <param name="place">The left, lower, right and upper edge of the rectangle.</param>
/// <param name="uv">The same edges as texture coordinates.</param>
internal readonly struct PictureShape(Vector4 place, Vector4 uv, List<Vector3> vertices, List<Vector2> uvs)
{
    /// <summary>The limit for tiles, in case a picture of one pixel fills a large widget.</summary>
    private const int MostTiles = 4096;

    private Vector2 Size => new(place.Z - place.X, place.W - place.Y);

    public void Stretch() => AddPiece(place, uv);

    /// <summary>Draws nine slices, whose corners keep their size.</summary>
    /// <param name="border">The borders in units: left, lower, right, upper.</param>
    /// <param name="inner">The borders as shares of the picture.</param>
    public void Slice(Vector4 border, Vector4 inner, Vector2 pictureSize, SpriteCenter center)
    {
        // When the borders are larger than the widget, they are scaled down evenly, so that the corners stay intact.
        float x = MathF.Min(1, Size.X / MathF.Max(border.X + border.Z, 1e-5f)), y = MathF.Min(1, Size.Y / MathF.Max(border.Y + border.W, 1e-5f));
        float width = uv.Z - uv.X, height = uv.W - uv.Y;
        ReadOnlySpan<float> xs = [place.X, place.X + border.X * x, place.Z - border.Z * x, place.Z];
        ReadOnlySpan<float> ys = [place.Y, place.Y + border.Y * y, place.W - border.W * y, place.W];
        ReadOnlySpan<float> us = [uv.X, uv.X + inner.X * width, uv.Z - inner.Z * width, uv.Z];
        ReadOnlySpan<float> vs = [uv.Y, uv.Y + inner.Y * height, uv.W - inner.W * height, uv.W];
        for (int column = 0; column < 3; column++)
        {
            for (int row = 0; row < 3; row++)
            {
                if (xs[column + 1] <= xs[column] || ys[row + 1] <= ys[row]) continue;
                var part = new Vector4(xs[column], ys[row], xs[column + 1], ys[row + 1]);
                var partUv = new Vector4(us[column], vs[row], us[column + 1], vs[row + 1]);
                if (column != 1 || row != 1 || center == SpriteCenter.Stretched) AddPiece(part, partUv);
                else if (center == SpriteCenter.Repeated)
                    new PictureShape(part, partUv, vertices, uvs).Tile(pictureSize - new Vector2(border.X + border.Z, border.Y + border.W));
            }
        }
    }

    /// <summary>Repeats the picture from the lower left corner. The last tiles are cut off.</summary>
    public void Tile(Vector2 tile)
    {
        if (tile.X < 1 || tile.Y < 1 || Size.X / tile.X * (Size.Y / tile.Y) > MostTiles)
        {
            Stretch();
            return;
        }
        for (float y = place.Y; y < place.W - 1e-3f; y += tile.Y)
        {
            float high = MathF.Min(y + tile.Y, place.W), v = uv.Y + (uv.W - uv.Y) * ((high - y) / tile.Y);
            for (float x = place.X; x < place.Z - 1e-3f; x += tile.X)
            {
                float right = MathF.Min(x + tile.X, place.Z), u = uv.X + (uv.Z - uv.X) * ((right - x) / tile.X);
                AddPiece(new(x, y, right, high), new(uv.X, uv.Y, u, v));
            }
        }
    }

    /// <summary>Draws only the part that corresponds to an amount from 0 to 1.</summary>
    public void Fill(FillDirection direction, float amount, bool invert)
    {
        if (amount < 0.001f) return;
        if (amount >= 1)
        {
            Stretch();
            return;
        }
        switch (direction)
        {
            case FillDirection.Horizontal: AddPart(invert ? new(1 - amount, 0, 1, 1) : new(0, 0, amount, 1)); break;
            case FillDirection.Vertical: AddPart(invert ? new(0, 1 - amount, 1, 1) : new(0, 0, 1, amount)); break;
            // All directions are clockwise. A quarter circle turns about the lower left corner, a half circle about the middle of
            // the lower edge, and a full circle about the center.
            case FillDirection.QuarterCircle: Sweep(Vector2.Zero, 90, 90, amount, invert); break;
            case FillDirection.HalfCircle: Sweep(new(0.5f, 0), 180, 180, amount, invert); break;
            default: Sweep(new(0.5f), 90, 360, amount, invert); break;
        }
    }

    private void AddPart(Vector4 part) => AddPiece(
        new(Mix(place.X, place.Z, part.X), Mix(place.Y, place.W, part.Y), Mix(place.X, place.Z, part.Z), Mix(place.Y, place.W, part.W)),
        new(Mix(uv.X, uv.Z, part.X), Mix(uv.Y, uv.W, part.Y), Mix(uv.X, uv.Z, part.Z), Mix(uv.Y, uv.W, part.W)));

    /// <summary>Draws a sector around a point, clockwise from an angle.</summary>
    private void Sweep(Vector2 center, float start, float whole, float amount, bool invert)
    {
        float from = invert ? start - whole * (1 - amount) : start, to = invert ? start - whole : start - whole * amount;

        // The outline runs from the first ray, over the corners in between, to the last ray.
        Span<(float Angle, Vector2 Place)> rim = stackalloc (float, Vector2)[6];
        int count = 0;
        rim[count++] = (from, Rim(center, from));
        foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX])
        {
            if (corner == center) continue;
            float angle = MathF.Atan2(corner.Y - center.Y, corner.X - center.X) * 180 / MathF.PI;
            if (angle >= from) angle -= 360;
            if (angle > to) rim[count++] = (angle, corner);
        }
        rim[count++] = (to, Rim(center, to));
        rim[..count].Sort(static (a, b) => b.Angle.CompareTo(a.Angle));

        for (int i = 0; i + 1 < count; i += 2)
            AddQuad(center, rim[i].Place, rim[i + 1].Place, rim[Math.Min(i + 2, count - 1)].Place);
    }

    private static float Mix(float a, float b, float part) => a + (b - a) * part;

    private static Vector2 Direction(float degrees) => new(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));

    /// <summary>The point at which a ray from inside the unit square crosses its edge.</summary>
    private static Vector2 Rim(Vector2 from, float degrees)
    {
        var way = Direction(degrees);
        float x = MathF.Abs(way.X) < 1e-6f ? float.MaxValue : ((way.X > 0 ? 1 : 0) - from.X) / way.X;
        float y = MathF.Abs(way.Y) < 1e-6f ? float.MaxValue : ((way.Y > 0 ? 1 : 0) - from.Y) / way.Y;
        return Vector2.Clamp(from + way * MathF.Min(x, y), Vector2.Zero, Vector2.One);
    }

    private void AddPiece(Vector4 at, Vector4 picture)
    {
        Add(new(at.X, at.Y), new(picture.X, picture.Y));
        Add(new(at.X, at.W), new(picture.X, picture.W));
        Add(new(at.Z, at.W), new(picture.Z, picture.W));
        Add(new(at.Z, at.Y), new(picture.Z, picture.Y));
    }

    private void AddQuad(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        foreach (var part in (ReadOnlySpan<Vector2>)[a, b, c, d])
            Add(new(Mix(place.X, place.Z, part.X), Mix(place.Y, place.W, part.Y)), new(Mix(uv.X, uv.Z, part.X), Mix(uv.Y, uv.W, part.Y)));
    }

    private void Add(Vector2 at, Vector2 picture)
    {
        vertices.Add(new(at, 0));
        uvs.Add(picture);
    }
}
