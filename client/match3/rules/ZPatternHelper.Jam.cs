/*
 * Builds the MSG_CREATE_JAM messages for the different blast shapes. Lines, areas and color bombs
 * give one message through CreateJamPattern, while the full screen and three-line blasts use
 * Spread to give each cell its own delay. A null result means that no jam spreads, so callers must
 * check for it.
 */
using System.Collections.Generic;

namespace Cinderhold;

// Builds the messages that spread jam. A blast that starts on jam spreads it over all its cells.
public static partial class ZPatternHelper
{
    public static ZEraseMsg CreateJamPattern(IReadOnlyCollection<ZCoordinate> cos, ZCoordinate center, uint delay) =>
        PooledMsg(ZEraseDefine.MSG_CREATE_JAM, [.. cos], center, delay);

    public static ZEraseMsg? CreateJamH(ZEraseMap map, ZCoordinate co, float delay) => JamOver(ZMapPickUtil.JamH(map, co), co, delay);

    public static ZEraseMsg? CreateJamV(ZEraseMap map, ZCoordinate co, float delay) => JamOver(ZMapPickUtil.JamV(map, co), co, delay);

    /// <summary>
    /// An empty list gives null instead of a message without cells. The cast drops the fraction of
    /// the delay, so 7.9 becomes 7.
    /// </summary>
    private static ZEraseMsg? JamOver(List<ZCoordinate> cos, ZCoordinate center, float delay) =>
        cos.Count > 0 ? CreateJamPattern(cos, center, (uint)delay) : null;

    /// <summary>Spreads jam over an area if its center has jam or the blast carries it.</summary>
    public static ZEraseMsg? CreateJamArea(ZEraseMap map, ZCoordinate center, uint delay, List<ZCoordinate> area, bool hasJam,
        IReadOnlyList<ZCoordinate> sources) =>
        (hasJam || map.GetCell(center) is { hasJam: true }) && area.Count > 0 ? CreateJamPattern(area, center, delay) : null;

    /// <summary>
    /// The cell of the bomb must both have jam and allow it to be generated; jam alone is not
    /// enough.
    /// </summary>
    public static ZEraseMsg? CreateJamBombColor(List<ZCoordinate> cos, ZEraseMap map, ZCoordinate co) =>
        map.GetCell(co) is { canGenJam: true, hasJam: true } && cos.Count > 0 ? CreateJamPattern(cos, co, 0) : null;

    /// <summary>
    /// One element on jam is enough. An empty list gives false.
    /// </summary>
    public static bool HasJamsInElements(ZEraseMap map, IReadOnlyList<ZEraseElement> elements)
    {
        for (int i = 0; i < elements.Count; i++)
            if (map.GetCell(elements[i].coordinate) is { hasJam: true })
                return true;
        return false;
    }

    /// <summary>
    /// Here the caller decides with hasJam, and the map is not consulted. Cells farther from the
    /// center start later: one that is 3 steps away waits 3 intervals more than the base delay.
    /// </summary>
    public static ZEraseMsg[]? CreateJamFullScreen(List<ZCoordinate> cos, ZCoordinate center, bool hasJam)
    {
        if (!hasJam) return null;
        var config = ZEraseConfig.segConfig;
        return Spread(ZEraseDefine.MSG_CREATE_JAM, cos, GetUniqueId(), config.FULLSCREEN_ERASE_BLOCK,
            co => config.FULLSCREEN_DELAY + config.FULLSCREEN_ERASE_INTERVAL * Steps(co, center));
    }

    public static ZEraseMsg[]? CreateJamThreeLine(ZEraseMap map, ZCoordinate center)
    {
        var cos = ZMapPickUtil.JamThreeLine(map, center);
        if (cos.Count == 0) return null;
        var config = ZEraseConfig.segConfig;
        // Cells two or more rows from the center wait twice as long before their gap is added.
        // With the center at y = 4, rows 3 to 5 use the factor 1, and rows 2 and 6 use 2.
        return Spread(ZEraseDefine.MSG_CREATE_JAM, cos, GetUniqueId(), config.LINE_ERASE_MIN_BLOCK_SEG,
            co => config.LINE_ERASE_THREE_WAIT_SEG * (co.y - center.y is >= 2 or <= -2 ? 2u : 1u) +
                config.LINE_ERASE_GAP_SEG * Ring(co, center));
    }
}
