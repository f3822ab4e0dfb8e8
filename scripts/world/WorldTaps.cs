using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Finds the grid that the player means by a tap on the world map.</summary>
public static class WorldTaps
{
    /// <summary>The greatest distance, in grids, between a thing's own grid and a point that its picture or sign covers.</summary>
    private const int Across = 4, Behind = 9, Before = 5;

    /// <summary>
    /// Returns the grid of the town or horde whose picture or sign is at a point of the screen; otherwise the grid of the ground at
    /// that point, or null beyond the edge of the world.
    /// </summary>
    public static Vector2Int? GridMeantBy(Vector2 screen)
    {
        var ground = MapUtils.GetGlobalGridPosFromScreenPos(screen);
        var tapped = MapView.Under(screen);

        // The grids are checked from front to back, because things in front cover those behind.
        for (int y = ground.Y - Behind; y <= ground.Y + Before; y++)
            for (int x = ground.X - Across; x <= ground.X + Across; x++)
                if (ShapeAt(x, y) is { } shape && shape.Contains(FromFoot(tapped, x, y))) return new Vector2Int(x, y);
        int side = MapPlaceConfig.mapBlockGridWidth;
        return ground.X >= 0 && ground.X < side && ground.Y >= 0 && ground.Y < side ? ground : null;
    }

    private static Vector2 FromFoot(Vector3 tapped, int x, int y)
    {
        var offset = tapped - WorldMap.PlaceOf(x, y);
        return new Vector2(offset.X, offset.Y);
    }

    /// <summary>
    /// Returns the part of the ground that the thing on a grid covers. Signs have a fixed size in pixels, and the camera's tilt
    /// doubles heights.
    /// </summary>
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
