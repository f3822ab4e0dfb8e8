using System;
using System.Globalization;
using System.Numerics;
using Cinderhold.Engine;

/// <summary>Sums with the engine's values, each given as a text.</summary>
public static class Values
{
    public static string Colors()
    {
        var color = new Color(0.1f, 0.2f, 0.3f, 0);
        color = new Color(0.5f, 0.5f, 0.5f);
        var changed = Color.Red;
        changed.G += 0.25f;
        object boxed = color;
        return Text(color.A, color == color + new Color(1e-6f, 1e-6f, 0, 0), Color.Yellow, Color.Gray == Color.Grey,
            Color.Lerp(Color.Black, Color.White, 1.5f), Color.LerpUnclamped(Color.Black, Color.White, 1.5f).R,
            changed, (Color)boxed * 2, 2 * color / 4, (Vector4)color, Color.White.GrayLevel, changed.MaxComponent);
    }

    public static string Vectors()
    {
        var vector = new Vector2Int(7, -7);
        return Text(vector / 2, vector / 0, new Vector2Int(int.MinValue, 4) / -1, (Vector3Int)new Vector2Int(3, 4), new Vector2Int(3, 4).Length,
            new Vector2Int(3, 4).LengthSquared, -vector * 3, Vector2Int.Max(vector, Vector2Int.Zero), Vector2Int.Floor(new Vector2(-0.5f, 1.5f)),
            new Vector3Int(7, -7, 1) / 2, new Vector3Int(1, 2, 3) / 0, Vector3Int.Distance(Vector3Int.Up, Vector3Int.Down));
    }

    public static float AddColors(int count)
    {
        Color sum = Color.Black, step = new(1, 2, 3, 4);
        for (int i = 0; i < count; i++) sum += step;
        return sum.R;
    }

    private static string Text(params object[] values) => string.Join("; ", Array.ConvertAll(values, v => Convert.ToString(v, CultureInfo.InvariantCulture)));
}
