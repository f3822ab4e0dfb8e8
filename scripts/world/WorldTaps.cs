using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Finds what a tap on the world map means.</summary>
public static class WorldTaps
{
    /// <summary>How far a picture or its sign lies from its grid at most.</summary>
    private const int Across = 4, Behind = 9, Before = 5;

    /// <summary>
    /// The grid of the town or horde whose picture or sign is under a point of the screen; else that of the ground there.
    /// </summary>
    public static Vector2Int GridMeantBy(Vector2 screen)
    {
        var ground = MapUtils.GetGlobalGridPosFromScreenPos(screen);
        var tapped = MapView.Under(screen);

        // From the front to the back, as they hide each other.
        for (int y = ground.Y - Behind; y <= ground.Y + Before; y++)
            for (int x = ground.X - Across; x <= ground.X + Across; x++)
                if (ShapeAt(x, y) is { } shape && shape.Contains(FromFoot(tapped, x, y))) return new Vector2Int(x, y);
        int last = MapPlaceConfig.mapBlockGridWidth - 1;
        return new Vector2Int(Math.Clamp(ground.X, 0, last), Math.Clamp(ground.Y, 0, last));
    }

    private static Vector2 FromFoot(Vector3 tapped, int x, int y)
    {
        var offset = tapped - WorldMap.PlaceOf(x, y);
        return new Vector2(offset.X, offset.Y);
    }

    /// <summary>The ground that the thing on a grid hides. Signs keep their size in pixels, and the slant doubles heights.</summary>
    private static Rect? ShapeAt(int x, int y)
    {
        float pixel = MapView.UnitsPerPixel;
        if (WorldMap.Neighbors.TownAt(x, y) is { } town)
        {
            float size = WorldMap.IsOwn(town) ? 1.85f : 1, half = Math.Max(size, 64 * pixel);
            return Rect.FromSides(-half, -size - 140 * pixel, half, Math.Max(3 * size, 128 * pixel));
        }
        if (WorldMap.Neighbors.HordeAt(x, y) == null) return null;
        if (MapView.Lod > WorldMap.LastNearLevel)
        {
            float size = FarGrowth.At(MapView.Scale);
            return Rect.FromSides(-size, -size, size, 2 * size);
        }
        return Rect.FromSides(-Math.Max(1.1f, 88 * pixel), -1, Math.Max(1.1f, 88 * pixel), 3.1f + 220 * pixel);
    }
}
