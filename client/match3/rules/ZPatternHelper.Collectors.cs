using System.Collections.Generic;

namespace Cinderhold;

// Collectors that hear of every cleared piece, and groups that close or break together.
public static partial class ZPatternHelper
{
    private const int KeyHolderDelay = 10;

    private static readonly Dictionary<string, ZEraseElement> CollectDict = [];

    /// <summary>What goes out when an element leaves the board: word to whoever collects it, the weightiest for each key,
    /// and for a piece to what lies in its cell.</summary>
    public static List<ZEraseMsg> GetCollectElementEraseMsg(ZEraseMap map, ZEraseElement erased, uint collectDelay)
    {
        var msgs = new List<ZEraseMsg>();
        AddCollectorMsgs(map, erased, collectDelay, msgs);
        if (erased.layer == ZElementLayer.OBJECT)
            msgs.Add(CreateEraseMsg(ZEraseDefine.MSG_OBJECT_LEVEL_ERASE, [erased.coordinate], 0, 0));
        return msgs;
    }

    private static void AddCollectorMsgs(ZEraseMap map, ZEraseElement erased, uint collectDelay, List<ZEraseMsg> msgs)
    {
        CollectDict.Clear();
        for (int x = 0; x < map.width; x++)
            foreach (var cell in map.Column(x))
                if (cell?.GetTopElement(ZElementLayer.SAND) is { CollectKey.Length: > 0 } collector &&
                    (!CollectDict.TryGetValue(collector.CollectKey, out var known) || known.CollectWeight < collector.CollectWeight))
                    CollectDict[collector.CollectKey] = collector;

        foreach (var collector in CollectDict.Values)
        {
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

    /// <summary>There is enough bread: every machine closes.</summary>
    public static ZEraseMsg[] BreadMachineClose(ZEraseMap map)
    {
        var machines = new List<ZEraseElement>();
        foreach (var cell in map.GetAllCell())
            if (cell?.Object is ZEraseBreadMachineElement machine)
            {
                machine.SetClose();
                machines.Add(machine);
            }
        return [CreateEraseMsg(ZEraseDefine.BreadMachineClose, [.. machines], ZEraseConfig.segConfig.BreadMachineCloseSeg, 0)];
    }

    public static ZEraseMsg[] CookieJarClose(ZEraseMap map, List<ZEraseCookieJarElement> jars)
    {
        foreach (var jar in jars) jar.SetClose();
        return [];
    }

    public static ZEraseMsg[] CookieJarGroupErase(ZEraseMap map, List<ZCoordinate> cos) =>
        BreakGroup(cos, ZEraseConfig.segConfig.COOKIE_GROUP_BREAK_DELAY_FRAME);

    public static ZEraseMsg[] KeyHolderGroupErase(ZEraseMap map, List<ZCoordinate> cos) =>
        BreakGroup(cos, ZEraseConfig.segConfig.KEYHOLDER_GROUP_BREAK_DELAY_FRAME);

    private static ZEraseMsg[] BreakGroup(List<ZCoordinate> cos, uint delay) => Spread(ZEraseDefine.MSG_OBJECT_LEVEL_ERASE, cos,
        GetUniqueId(), 0, _ => delay + ZEraseConfig.segConfig.JAM_GEN_PRE_SEG);

    /// <summary>The last key holder of a group opens.</summary>
    public static ZEraseMsg[] KeyHolderGroupEraseX(ZEraseElement keyHolder) =>
        [CellMsg(ZEraseDefine.KeyHolderGroup, keyHolder.coordinate, KeyHolderDelay, 0, GetUniqueId())];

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

    /// <summary>A block of earth crumbles and takes its neighbors of the same group along.</summary>
    public static ZEraseMsg EarthErase(ZEraseEarthElement earth)
    {
        earth.OnEraseEnd();
        var co = earth.coordinate;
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
