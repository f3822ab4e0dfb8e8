/*
 * Turns curve values into the corners of a figure's sprites. The calls go in order: Reset, then
 * Take for each clip, then Place, then Write. They share _parts, which runs parallel to
 * data.Parts, so the number of parts must stay as it was at construction. Lengths are in pixels of
 * the drawing until Place applies data.Scale at the root parts.
 */
using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The positions of a figure's parts at one moment.</summary>
internal sealed class SkeletonPose(SkeletonData data)
{
    private struct Part
    {
        public Vector2 Shift, Scale;
        public float Rotation;
        public Color Color;
        public Matrix3x2 Place;
    }

    // Sprites that were packed from drawings have this scale.
    private const float PixelsPerUnit = 100;

    private readonly Part[] _parts = new Part[data.Parts.Count];

    /// <summary>Resets all parts to the drawn pose.</summary>
    public void Reset() => Array.Fill(_parts, new Part { Scale = Vector2.One, Color = Color.White });

    /// <summary>
    /// Values replace what an earlier clip set, so a clip taken later wins only where it has a
    /// curve.
    /// </summary>
    public void Take(SkeletonClip clip, float time)
    {
        foreach (var curve in clip.Curves)
        {
            // The cast turns a negative index into a huge one, so one test rejects both ends.
            if ((uint)curve.Part >= (uint)_parts.Length) continue;
            ref var part = ref _parts[curve.Part];
            float value = curve.Keys.Evaluate(time);
            switch (curve.Value)
            {
                case SkeletonValue.X: part.Shift.X = value; break;
                case SkeletonValue.Y: part.Shift.Y = value; break;
                case SkeletonValue.Rotation: part.Rotation = value; break;
                case SkeletonValue.ScaleX: part.Scale.X = value; break;
                case SkeletonValue.ScaleY: part.Scale.Y = value; break;
                case SkeletonValue.Red: part.Color.R = value; break;
                case SkeletonValue.Green: part.Color.G = value; break;
                case SkeletonValue.Blue: part.Color.B = value; break;
                case SkeletonValue.Alpha: part.Color.A = value; break;
            }
        }
    }

    /// <summary>Computes the positions of all parts, parents first.</summary>
    public void Place()
    {
        // Parts left out of Order keep the all-zero matrix from Reset, so their corners collapse
        // to the origin.
        foreach (int i in data.Order)
        {
            ref var part = ref _parts[i];
            // A corner is scaled, then turned about the joint, then moved with it. With a rotation
            // of 90 and a joint at (10, 0), the corner (5, 0) goes to (0, 5) and then to (10, 5).
            part.Place = Matrix3x2.CreateScale(part.Scale) * Matrix3x2.CreateRotation(part.Rotation * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(data.Parts[i].Joint + part.Shift);
            part.Place *= data.Parts[i].Parent is >= 0 and var parent ? _parts[parent].Place : Matrix3x2.CreateScale(data.Scale);
        }
    }

    /// <summary>Writes the corners of all parts with a sprite, four each, clockwise from the lower left.</summary>
    /// <returns>The number of corners.</returns>
    public int Write(Span<Vector3> vertices, Span<Vector2> uvs, Span<Color32> colors)
    {
        int count = 0;
        for (int i = 0; i < _parts.Length; i++)
        {
            // Skipped parts leave no gap: if part 0 has no sprite, the corners of part 1 start at
            // 0.
            if (data.Parts[i].Sprite is not { IsDestroyed: false } sprite) continue;
            ref readonly var part = ref _parts[i];
            Rect rect = sprite.LocalRect, uv = sprite.UvRect;
            Color32 color = part.Color;
            for (int corner = 0; corner < 4; corner++, count++)
            {
                bool right = corner >= 2, top = corner is 1 or 2;
                var at = Vector2.Transform(new Vector2(right ? rect.XMax : rect.X, top ? rect.YMax : rect.Y) * PixelsPerUnit, part.Place);
                vertices[count] = new Vector3(at, 0);
                uvs[count] = new Vector2(right ? uv.XMax : uv.X, top ? uv.YMax : uv.Y);
                colors[count] = color;
            }
        }
        return count;
    }
}
