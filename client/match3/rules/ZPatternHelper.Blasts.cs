using System;
using System.Collections.Generic;

namespace Cinderhold;

// Builds the messages for the blasts of special pieces, boosters and drums. Each cell gets its own message, with a delay that grows
// with the distance.
public static partial class ZPatternHelper
{
    /// <summary>Returns the ring around the center in which a cell lies.</summary>
    private static uint Ring(ZCoordinate co, ZCoordinate center) => (uint)Math.Max(Math.Abs(co.x - center.x), Math.Abs(co.y - center.y));

    /// <summary>Returns the number of horizontal and vertical steps between two cells.</summary>
    private static uint Steps(ZCoordinate co, ZCoordinate center) => (uint)(Math.Abs(co.x - center.x) + Math.Abs(co.y - center.y));

    private static ZEraseMsg[] Spread(string key, List<ZCoordinate> cos, uint group, uint lockFrame, Func<ZCoordinate, uint> delay)
    {
        var msgs = new ZEraseMsg[cos.Count];
        for (int i = 0; i < msgs.Length; i++) msgs[i] = CellMsg(key, cos[i], delay(cos[i]), lockFrame, group);
        return msgs;
    }

    private static ZEraseMsg CellMsg(string key, ZCoordinate co, uint delay, uint lockFrame, uint group)
    {
        var msg = CreateEraseMsg(key, [co], delay, lockFrame);
        msg.GroupID = group;
        return msg;
    }

    /// <summary>Clears a row. The two end cells limit the beam; they lie outside the board if nothing blocks it.</summary>
    public static ZEraseMsg[] EraseH(ZEraseMap map, ZCoordinate co, out ZCoordinate leftEnd, out ZCoordinate rightEnd,
        bool hasJam, bool ignoreCenter, bool isBooster)
    {
        uint group = GetUniqueId();
        var msgs = new List<ZEraseMsg>();
        AddLineCenter(map, co, group, hasJam, ignoreCenter, isBooster, msgs);
        leftEnd = FillInLineMsgByDirection(map, co, ZDirection.LEFT, group, hasJam, msgs, false);
        rightEnd = FillInLineMsgByDirection(map, co, ZDirection.RIGHT, group, hasJam, msgs, isBooster);

        int beyond = ZEraseConfig.segConfig.LINE_ERASE_EFFECT_OUT;
        if (leftEnd == ZCoordinate.Invalid) leftEnd = new ZCoordinate(-beyond, co.y);
        if (rightEnd == ZCoordinate.Invalid) rightEnd = new ZCoordinate(beyond + map.width - 1, co.y);
        return [.. msgs];
    }

    /// <summary>Clears a column.</summary>
    public static ZEraseMsg[] EraseV(ZEraseMap map, ZCoordinate co, out ZCoordinate upEnd, out ZCoordinate downEnd,
        bool hasJam, bool ignoreCenter, bool isBooster)
    {
        uint group = GetUniqueId();
        var msgs = new List<ZEraseMsg>();
        AddLineCenter(map, co, group, hasJam, ignoreCenter, isBooster, msgs);
        upEnd = FillInLineMsgByDirection(map, co, ZDirection.TOP, group, hasJam, msgs, isBooster);
        downEnd = FillInLineMsgByDirection(map, co, ZDirection.BOTTOM, group, hasJam, msgs, false);

        int beyond = ZEraseConfig.segConfig.LINE_ERASE_EFFECT_OUT;
        if (upEnd == ZCoordinate.Invalid) upEnd = new ZCoordinate(co.x, beyond + map.height - 1);
        if (downEnd == ZCoordinate.Invalid) downEnd = new ZCoordinate(co.x, -beyond);
        return [.. msgs];
    }

    // A booster clears its own cell through one of the half lines. A safe is not hit by a line that starts in its own cell.
    private static void AddLineCenter(ZEraseMap map, ZCoordinate co, uint group, bool hasJam, bool ignoreCenter, bool isBooster,
        List<ZEraseMsg> msgs)
    {
        if (!ignoreCenter && !isBooster && map.GetCell(co)?.Object?.group != ZElementGroup.SAFEBOX)
            msgs.Add(CellMsg(ZEraseDefine.MSG_LINE_ERASE, co, 0, ZEraseConfig.segConfig.LINE_ERASE_MIN_BLOCK_SEG, group));
        if (hasJam) msgs.Add(CellMsg(ZEraseDefine.MSG_CREATE_JAM, co, 0, 0, 0));
    }

    /// <summary>
    /// Adds the messages for one half of a line, and spreads jam along it. Returns the last cell, or an invalid coordinate if the
    /// line leaves the board.
    /// </summary>
    public static ZCoordinate FillInLineMsgByDirection(ZEraseMap map, ZCoordinate co, ZDirection direction, uint group,
        bool hasJam, List<ZEraseMsg> msgs, bool includeStart)
    {
        var config = ZEraseConfig.segConfig;
        uint delay = config.LINE_ERASE_WAIT_SEG;
        bool jam = hasJam || map.GetCell(co) is { hasJam: true };
        var last = ZCoordinate.Invalid;
        foreach (var at in ZMapPickUtil.SameLineWithDirection(map, co, direction, includeStart))
        {
            if (map.GetCell(at) is { } cell)
            {
                msgs.Add(CellMsg(ZEraseDefine.MSG_LINE_ERASE, at, config.JAM_GEN_PRE_SEG + delay, config.LINE_ERASE_MIN_BLOCK_SEG, group));
                if (jam && cell.canGenJam && !cell.hasJam)
                    msgs.Add(CellMsg(ZEraseDefine.MSG_CREATE_JAM, at, delay, config.LINE_ERASE_MIN_BLOCK_SEG, 0));
                jam = jam ? includeStart || cell.canGenJam : cell is { hasJam: true, canGenJam: true };
            }
            delay += config.LINE_ERASE_GAP_SEG;
            last = at;
        }
        return last;
    }

    /// <summary>Clears all cells in the direction of a big rocket.</summary>
    public static ZEraseMsg[] EraseRocketBig(ZEraseMap map, ZCoordinate co, ZDirection direction)
    {
        var msgs = new List<ZEraseMsg>();
        FillInLineMsgByDirection2(map, co, direction, GetUniqueId(), msgs);
        return [.. msgs];
    }

    public static void FillInLineMsgByDirection2(ZEraseMap map, ZCoordinate co, ZDirection direction, uint group, List<ZEraseMsg> msgs)
    {
        var config = ZEraseConfig.segConfig;
        uint delay = config.LINE_ERASE_WAIT_SEG + config.JAM_GEN_PRE_SEG;
        foreach (var at in ZMapPickUtil.SameLineWithDirection(map, co, direction, true))
        {
            if (map.IsInsideAndNotNull(at))
            {
                var msg = AbsoluteEraseMsg(at, delay, config.LINE_ERASE_MIN_BLOCK_SEG);
                msg.GroupID = group;
                msgs.Add(msg);
            }
            delay += config.LINE_ERASE_GAP_SEG;
        }
    }

    /// <summary>Builds the blast of a bomb, ring by ring.</summary>
    public static ZEraseMsg[]? EraseBomb(ZEraseMap map, ZCoordinate center, List<ZCoordinate> cos, bool hasJam, uint group)
    {
        if (cos.Count == 0) return null;
        var config = ZEraseConfig.segConfig;
        if (group == 0) group = GetUniqueId();
        bool jam = hasJam || map.GetCell(center)!.hasJam;

        var msgs = new List<ZEraseMsg>();
        if (jam) msgs.Add(CellMsg(ZEraseDefine.MSG_CREATE_JAM, center, 0, config.BOMB_ERASE_MIN_BLOCK_SEG, 0));
        foreach (var co in cos)
        {
            float delay = config.BOMB_ERASE_DELAY + config.BOMB_ERASE_GAP_SEG * Ring(co, center);
            msgs.Add(CellMsg(ZEraseDefine.MSG_BOMB_ERASE, co, (uint)(delay + config.JAM_GEN_PRE_SEG), config.BOMB_ERASE_MIN_BLOCK_SEG, group));
            if (jam) msgs.Add(CellMsg(ZEraseDefine.MSG_CREATE_JAM, co, (uint)delay, 0, 0));
        }
        return [.. msgs];
    }

    /// <summary>Builds the blast of two combined bombs.</summary>
    public static ZEraseMsg[] EraseSuperBomb(ZEraseMap map, ZCoordinate center, List<ZCoordinate> cos, bool hasJam)
    {
        var config = ZEraseConfig.segConfig;
        uint group = GetUniqueId();
        var msgs = new List<ZEraseMsg>();
        foreach (var co in cos)
        {
            var way = co - center;
            uint delay = config.BOMB_ERASE_SUPER_BOMB_DELAY + config.JAM_GEN_PRE_SEG +
                (uint)Math.Round(config.SuperBombEraseDelay * Math.Sqrt(way.x * way.x + way.y * way.y));
            msgs.Add(CellMsg(ZEraseDefine.MSG_LINE_ERASE, co, delay, 0, group));
            if (hasJam) msgs.Add(CellMsg(ZEraseDefine.MSG_CREATE_JAM, co, delay, 0, 0));
        }
        return [.. msgs];
    }

    public static ZEraseMsg[] EraseFullScreen(ZEraseMap map, List<ZCoordinate> cos, ZCoordinate center)
    {
        var config = ZEraseConfig.segConfig;
        return Spread(ZEraseDefine.MSG_LINE_ERASE, cos, GetUniqueId(), config.FULLSCREEN_ERASE_BLOCK,
            co => config.FULLSCREEN_DELAY + config.JAM_GEN_PRE_SEG + config.FULLSCREEN_ERASE_INTERVAL * Steps(co, center));
    }

    public static ZEraseMsg[] PetardEraseFullScreen(ZEraseMap map, List<ZCoordinate> cos, ZCoordinate center)
    {
        var config = ZEraseConfig.segConfig;
        return Spread(ZEraseDefine.MSG_LINE_ERASE, cos, GetUniqueId(), config.PETARD_FULLSCREEN_ERASE_BLOCK,
            co => config.PETARD_FULLSCREEN_DELAY + config.PETARD_FULLSCREEN_ERASE_INTERVAL * Steps(co, center));
    }

    /// <summary>Clears three rows and three columns, for a line combined with a bomb.</summary>
    public static ZEraseMsg[] EraseThreeLine(ZEraseMap map, ZCoordinate center, out List<ZCoordinate> cos)
    {
        var config = ZEraseConfig.segConfig;
        cos = ZMapPickUtil.ThreeLine(map, center);
        return Spread(ZEraseDefine.MSG_LINE_ERASE, cos, GetUniqueId(), config.LINE_ERASE_MIN_BLOCK_SEG,
            co => config.LINE_ERASE_THREE_Anim_SEG + config.LINE_ERASE_GAP_SEG * Ring(co, center));
    }

    /// <summary>Clears the cross of cells around a plane that takes off.</summary>
    public static ZEraseMsg[]? EraseSquare(ZEraseMap map, ZEraseElement element, out List<ZCoordinate> cos, uint delay,
        ZEraseElement? fromElement)
    {
        cos = ZMapPickUtil.SquareArea(map, element.coordinate, false);
        if (cos.Count == 0) return null;

        var msgs = new ZEraseMsg[cos.Count];
        for (int i = 0; i < msgs.Length; i++)
        {
            msgs[i] = PooledMsg(ZEraseDefine.MSG_SQUARE_ERASE, [cos[i]], element.coordinate, delay);
            msgs[i].GroupID = GetUniqueId();
        }
        return msgs;
    }

    public static ZEraseMsg[]? EraseOilDrum(ZCoordinate center, List<ZCoordinate> cos)
    {
        if (cos.Count == 0) return null;
        var config = ZEraseConfig.segConfig;
        return Spread(ZEraseDefine.MSG_BOMB_ERASE, cos, GetUniqueId(), config.OilDrumEraseBlockSeg,
            co => config.OilDrumEraseDelaySeg + config.OilDrumEraseGapSeg * Ring(co, center));
    }

    /// <summary>Clears cells in groups of three.</summary>
    public static void EraseLineColor(List<ZCoordinate> cos, ZCoordinate center, ZEraseMsgResponse response)
    {
        for (int i = 0; i < cos.Count; i += 3)
            response.Pattern(PooledMsg(ZEraseDefine.MSG_LINE_ERASE, [.. cos[i..Math.Min(i + 3, cos.Count)]], center));
    }

    /// <summary>Starts a color eraser after a delay. Its parameters are passed as text.</summary>
    public static ZEraseMsg EraseColorDelay(ZEraseElement element, ZEraseElement target, ZCoordinate targetCo, uint delay,
        string? turnKey, string triggerKey, uint triggerInterval, uint triggerDelay, uint magicEraseDelay)
    {
        string steps = $"{(string.IsNullOrEmpty(turnKey) ? "empty" : turnKey)}|{triggerKey}|{triggerInterval}|{triggerDelay}|{magicEraseDelay}";
        var msg = CreateEraseMsg(ZEraseDefine.ColorEraseDelay, [element.coordinate], delay, 0, steps);
        msg.ElementParam = target;
        msg.CoordinateParam = targetCo;
        msg.GroupID = GetUniqueId();
        return msg;
    }

    /// <summary>Turns a piece that the ray of a color eraser has reached into a special piece.</summary>
    public static ZEraseMsg MagicTurnSpecialNew(string turnKey, ZCoordinate targetCo, uint flight) =>
        CreateEraseMsg(turnKey, [targetCo], flight, 0);

    /// <summary>Triggers the pieces that a color eraser has reached, one after another.</summary>
    public static ZEraseMsg[] MagicTrigger(string triggerKey, uint firstDelay, uint interval, IReadOnlyList<ZCoordinate> cos)
    {
        uint group = GetUniqueId();
        var msgs = new ZEraseMsg[cos.Count];
        for (int i = 0; i < msgs.Length; i++)
        {
            msgs[i] = CreateEraseMsg(triggerKey, [cos[i]], firstDelay + (uint)i * interval, 0, $"SquareColor_{group}");
            msgs[i].GroupID = group;
        }
        return msgs;
    }
}
