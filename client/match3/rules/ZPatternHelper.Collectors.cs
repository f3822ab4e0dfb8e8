/*
 * Turns elements that react as a set into erase messages: collectors, bread machines, key holders,
 * cookie jars, penguins and earth blocks. When an element is removed, the board is scanned for
 * collectors, one is kept for each key, and a message is made for it. The group methods either
 * change the elements themselves with SetClose or OnEraseEnd, or leave the change to the message,
 * so a caller has to send the messages it gets back. The scan shares one static dictionary.
 */
using System.Collections.Generic;

namespace Cinderhold;

// Builds the messages for elements that collect removed pieces, and for groups of elements that close or break together.
public static partial class ZPatternHelper
{
    private const int KeyHolderDelay = 10;

    /// <summary>
    /// Scratch space for AddCollectorMsgs, which clears it at the start and reads it before
    /// returning. The content stays until the next scan, so it may refer to elements that have
    /// since left the board.
    /// </summary>
    private static readonly Dictionary<string, ZEraseElement> CollectDict = [];

    /// <summary>
    /// Builds the messages that are sent when an element is removed. For each collect key, the collector with the greatest weight
    /// gets one; if the element was a piece, its cell also gets one.
    /// </summary>
    public static List<ZEraseMsg> GetCollectElementEraseMsg(ZEraseMap map, ZEraseElement erased, uint collectDelay)
    {
        var msgs = new List<ZEraseMsg>();
        AddCollectorMsgs(map, erased, collectDelay, msgs);
        if (erased.layer == ZElementLayer.OBJECT)
            msgs.Add(CreateEraseMsg(ZEraseDefine.MSG_OBJECT_LEVEL_ERASE, [erased.coordinate], 0, 0));
        return msgs;
    }

    /// <summary>
    /// Appends to msgs and adds nothing if no cell has a collector on top.
    /// </summary>
    private static void AddCollectorMsgs(ZEraseMap map, ZEraseElement erased, uint collectDelay, List<ZEraseMsg> msgs)
    {
        CollectDict.Clear();
        // The comparison is strict, so on equal weights the collector found first stays. With
        // weights 3, 5 and 5 for one key, in scan order, the second one is kept.
        for (int x = 0; x < map.width; x++)
            foreach (var cell in map.Column(x))
                if (cell?.GetTopElement(ZElementLayer.SAND) is { CollectKey.Length: > 0 } collector &&
                    (!CollectDict.TryGetValue(collector.CollectKey, out var known) || known.CollectWeight < collector.CollectWeight))
                    CollectDict[collector.CollectKey] = collector;

        foreach (var collector in CollectDict.Values)
        {
            // The group is checked after the weights, so a collector of another group that wins
            // its key produces no message, and a lighter one with the same key does not step in.
            string? key = collector.group switch
            {
                ZElementGroup.ENERGY_BOMB => ZEraseDefine.EnergyBombCollect,
                ZElementGroup.CURTAIN => ZEraseDefine.CurtainCollect,
                ZElementGroup.ROCKETBIG => ZEraseDefine.RocketCollect,
                _ => null,
            };
            if (key == null) continue;
            var msg = CreateEraseMsg(key, [collector.coordinate], collectDelay, 0);
            msg.ElementParam = erased;
            msgs.Add(msg);
        }
    }

    /// <summary>Closes all bread machines when the goal is reached.</summary>
    public static ZEraseMsg[] BreadMachineClose(ZEraseMap map)
    {
        // The machines close at once, while the message waits for BreadMachineCloseSeg. It is
        // returned even if the board has no machine, and then its element list is empty.
        var machines = new List<ZEraseElement>();
        foreach (var cell in map.GetAllCell())
            if (cell?.Object is ZEraseBreadMachineElement machine)
            {
                machine.SetClose();
                machines.Add(machine);
            }
        return [CreateEraseMsg(ZEraseDefine.BreadMachineClose, [.. machines], ZEraseConfig.segConfig.BreadMachineCloseSeg, 0)];
    }

    /// <summary>
    /// Closing a jar changes only its state, so the result is an empty array and not null.
    /// </summary>
    public static ZEraseMsg[] CookieJarClose(ZEraseMap map, List<ZEraseCookieJarElement> jars)
    {
        foreach (var jar in jars) jar.SetClose();
        return [];
    }

    public static ZEraseMsg[] CookieJarGroupErase(ZEraseMap map, List<ZCoordinate> cos) =>
        BreakGroup(cos, ZEraseConfig.segConfig.COOKIE_GROUP_BREAK_DELAY_FRAME);

    public static ZEraseMsg[] KeyHolderGroupErase(ZEraseMap map, List<ZCoordinate> cos) =>
        BreakGroup(cos, ZEraseConfig.segConfig.KEYHOLDER_GROUP_BREAK_DELAY_FRAME);

    /// <summary>
    /// The delay function ignores its cell, so all cells of the group break at the same moment,
    /// under one group id.
    /// </summary>
    private static ZEraseMsg[] BreakGroup(List<ZCoordinate> cos, uint delay) => Spread(ZEraseDefine.MSG_OBJECT_LEVEL_ERASE, cos,
        GetUniqueId(), 0, _ => delay + ZEraseConfig.segConfig.JAM_GEN_PRE_SEG);

    /// <summary>Sends the message for the last closed key holder of a group.</summary>
    public static ZEraseMsg[] KeyHolderGroupEraseX(ZEraseElement keyHolder) =>
        [CellMsg(ZEraseDefine.KeyHolderGroup, keyHolder.coordinate, KeyHolderDelay, 0, GetUniqueId())];

    /// <summary>
    /// One message covers all the penguins, and moveChange travels in it as text.
    /// </summary>
    public static List<ZEraseMsg> PenguinJumpDelay(IReadOnlyCollection<ZEraseElement> penguins, int moveChange)
    {
        var msg = CreateEraseMsg(ZEraseDefine.PenguinJumpDelay, [.. penguins], 0, 0, moveChange.ToString());
        msg.GroupID = GetUniqueId();
        return [msg];
    }

    public static ZEraseMsg PenguinJump(ZEraseElement penguin, uint jumpDelay)
    {
        var msg = CreateEraseMsg(ZEraseDefine.PenguinJump, [penguin], jumpDelay, 0);
        msg.GroupID = GetUniqueId();
        return msg;
    }

    /// <summary>Breaks the neighbors of a removed earth block that belong to the same group.</summary>
    public static ZEraseMsg EarthErase(ZEraseEarthElement earth)
    {
        earth.OnEraseEnd();
        var co = earth.coordinate;
        // The four neighbors are added without a check for the board edge or the group. The earth
        // block goes along as ElementParam, so the receiver can compare the groups.
        var msg = CreateEraseMsg(ZEraseDefine.EarthErase,
            [co + ZDirection.TOP, co + ZDirection.BOTTOM, co + ZDirection.LEFT, co + ZDirection.RIGHT],
            ZEraseConfig.segConfig.EARTH_CELL_CRACK_DELAY, 0);
        msg.ElementParam = earth;
        return msg;
    }

    public static ZEraseMsg CurtainBrokenErase(ZEraseElement curtain, uint delay) =>
        CreateEraseMsg(ZEraseDefine.CurtainBrokenErase, [curtain.coordinate], delay, 0);

    public static ZEraseMsg EraseCollectRocketBig(ZEraseElement rocket, uint delay) =>
        CreateEraseMsg(ZEraseDefine.RocketBigErase, [rocket.coordinate], delay, 0);

    public static ZEraseMsg StopAllDrop(ZEraseElement box, uint delay) =>
        CreateEraseMsg(ZEraseDefine.MSG_STOP_ALL_DROP, [box.coordinate], delay, 0);
}
