using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A sprite in the shape of a star whose points have different lengths, to display values such as the strengths of a hero.
/// </summary>
public class UIStarSprite : SpriteWidget
{
    /// <summary>The number of points. With fewer than 3, nothing is drawn.</summary>
    public int PointsCount;

    /// <summary>The length of each point from 0 to 1, clockwise from the top. The widget must be marked as changed afterwards.</summary>
    public float[] NormalizedValue = [];

    protected override void OnFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors)
    {
        if (GetAtlasSprite() == null || PointsCount < 3 || NormalizedValue == null || NormalizedValue.Length < PointsCount) return;
        int first = vertices.Count;
        Vector4 place = drawingDimensions, uv = TextureArea;
        // Each rectangle consists of two triangles: the center and three neighboring points.
        for (int i = 0; i < PointsCount; i += 2)
        {
            vertices.Add(new Vector3(MapFromNormalizedVector(place, new Vector2(0.5f)), 0));
            uvs.Add(MapFromNormalizedVector(uv, new Vector2(0.5f)));
            for (int next = i; next <= i + 2; next++) AddVertex(next < PointsCount ? next : 0, uv, place, vertices, uvs);
        }
        AddColors(first, vertices, colors);
    }

    public void AddVertex(int index, Vector4 uv, Vector4 place, List<Vector3> vertices, List<Vector2> uvs)
    {
        float step = MathF.Tau / PointsCount, start = PointsCount % 2 == 1 ? MathF.PI : MathF.PI + step / 2;
        var (sin, cos) = MathF.SinCos(step * index + start);
        var point = new Vector2(0.5f) - Math.Clamp(NormalizedValue[index], 0, 1) / 2 * new Vector2(sin, cos);
        vertices.Add(new Vector3(MapFromNormalizedVector(place, point), 0));
        uvs.Add(MapFromNormalizedVector(uv, point));
    }

    public static Vector2 MapFromNormalizedVector(Vector4 rect, Vector2 n) => new(rect.X + (rect.Z - rect.X) * n.X, rect.Y + (rect.W - rect.Y) * n.Y);
}
