using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Services.Worlds;

/// <summary>
/// The positions where a town or horde can stand: staggered rows over the block, except for those on mountains and lakes.
/// </summary>
/// <param name="blocked">Whether each grid is blocked, by its index in the block.</param>
internal sealed class WorldSites(bool[]? blocked)
{
    /// <summary>The position of the first town, just outside the black land. The map's recipe keeps it free.</summary>
    public static readonly Vector2Int First = new(567, 556);

    private const int Side = MapPlaceConfig.DEFAULT_MAP_BLOCK_GRID_WIDTH, Across = 6, Along = 8, Rim = 12;

    /// <summary>Returns the visible distance between two grids. The slanted camera halves distances along y.</summary>
    public static float Distance(Vector2Int a, Vector2Int b) => float.Hypot(a.X - b.X, (a.Y - b.Y) / 2f);

    /// <summary>Returns all sites, ordered by their distance from the first.</summary>
    public IEnumerable<Vector2Int> All() =>
        from row in Enumerable.Range(-Side / Along, 2 * Side / Along)
        from column in Enumerable.Range(-Side / Across, 2 * Side / Across)
        let site = First + new Vector2Int(column * Across + (row & 1) * Across / 2, row * Along)
        where site is { X: > Rim and < Side - Rim, Y: > Rim and < Side - Rim } && IsFree(site)
        orderby Distance(site, First)
        select site;

    /// <summary>Whether a crowd can walk straight from one grid to the other.</summary>
    public bool IsOpenWay(Vector2Int from, Vector2Int to)
    {
        int steps = Math.Max(1, (int)Vector2Int.Distance(from, to));
        return Enumerable.Range(0, steps + 1).All(step => IsFree(from + (to - from) * step / steps));
    }

    /// <summary>Whether the grids that a picture covers are free, and those in front of it, where a mountain would hide it.</summary>
    public bool IsFree(Vector2Int site)
    {
        for (int y = site.Y - 3; y <= site.Y + 1; y++)
            for (int x = site.X - 1; x <= site.X + 1; x++)
                if (MapUtils.BlockGridPosToBlockIndex(x, y) is var grid && (grid < 0 || blocked?[grid] == true)) return false;
        return true;
    }
}
