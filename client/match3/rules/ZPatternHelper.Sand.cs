using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

// Sand that jars, gardens and flower pots spread, and how it is added to the goals.
public static partial class ZPatternHelper
{
    /// <summary>Cells that gardens have covered, and those whose sand is gone again.</summary>
    public static readonly HashSet<ZCoordinate> curGenElementList = [];
    public static readonly List<ZCoordinate> sandEraseElementList = [];

    /// <summary>The same for flower pots.</summary>
    public static readonly List<ZCoordinate> curFlowPotGenList = [];
    public static readonly List<ZCoordinate> flowPotSandEraseElementList = [];

    // Gardens were made for boards of nine cells and clip their ring there on any board.
    private const int GardenBoardSize = 9;
    private const int GardenDelay = 20;

    /// <summary>A broken jar covers its surroundings.</summary>
    public static ZEraseMsg EraseSpreadSandJar(ZEraseMap map, ZCoordinate center, List<ZCoordinate> cos)
    {
        cos.Add(center);
        foreach (var direction in ZEraseDefine.ALL_DIRS_BOX)
            if (map.IsInsideAndNotNull(center + direction, out var cell) && !cell.HasSpreadBlockElement())
                cos.Add(cell.coordinate);

        var config = ZEraseConfig.segConfig;
        var msg = CreateEraseMsg(ZEraseDefine.MSG_CREATE_SPREAD_SAND, [.. cos], config.LINE_ERASE_WAIT_SEG, config.LINE_ERASE_MIN_BLOCK_SEG);
        msg.GroupID = GetUniqueId();
        return msg;
    }

    /// <summary>A garden covers itself and the ring around it.</summary>
    public static ZEraseMsg EraseGarden(ZEraseElement garden, ZEraseFlow flow)
    {
        List<ZCoordinate> cos = [.. garden.GetCoordinates()];
        int withSand = 0;
        var (firstX, countX) = Ring(garden.coordinate.x);
        var (firstY, countY) = Ring(garden.coordinate.y);
        for (int y = firstY; y < firstY + countY; y++)
            for (int x = firstX; x < firstX + countX; x++)
            {
                if (flow.eraseMap.GetCell(x, y) is not { } cell) continue;
                var name = cell.Object?.name;
                if (name is >= ZElementName.GARDEN1 and <= ZElementName.GARDEN5) continue;
                if (name == ZElementName.SAND_L1) withSand++;
                cos.Add(cell.coordinate);
            }

        var msg = CreateEraseMsg(ZEraseDefine.MSG_CREATE_GARDEN_SAND, [.. cos], GardenDelay, 0, action: CountNewSand);
        msg.GroupID = GetUniqueId();
        return msg;

        static (int First, int Count) Ring(int at) => (at == 0 ? 0 : at - 1, at is >= 1 and <= GardenBoardSize - 3 ? 4 : 3);

        void CountNewSand()
        {
            int counted = cos.FindAll(co => curGenElementList.Contains(co) && !sandEraseElementList.Contains(co)).Count;
            AskForMore(flow, ZLvTarget.SAND, cos.Count - withSand - counted);
            foreach (var co in cos)
            {
                curGenElementList.Add(co);
                sandEraseElementList.Remove(co);
            }
        }
    }

    /// <summary>A flower pot covers the nine cells around it, its own included.</summary>
    public static ZEraseMsg EraseFlowerPot(ZEraseElement pot, ZEraseFlow flow)
    {
        var cos = new List<ZCoordinate>();
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++)
                if (flow.eraseMap.GetCell(pot.coordinate.x + x, pot.coordinate.y + y) is { } cell &&
                    cell.Get(pot.layer, ZCellShape.CENTER)?.name is not (ZElementName.NULL or ZElementName.FLOWER_POT_SAND))
                    cos.Add(cell.coordinate);

        var msg = CreateEraseMsg(ZEraseDefine.MSG_CREATE_FLOWERPOT_SAND, [.. cos],
            ZEraseConfig.segConfig.FLOWERPOT_CREATE_SAND_DELY, 0, action: CountNewSand);
        msg.GroupID = GetUniqueId();
        return msg;

        void CountNewSand()
        {
            int counted = cos.FindAll(co => curFlowPotGenList.Contains(co) && !flowPotSandEraseElementList.Contains(co)).Count;
            AskForMore(flow, ZLvTarget.FLOWER_POT_SAND, cos.Count - counted);
            foreach (var co in cos)
            {
                curFlowPotGenList.Add(co);
                flowPotSandEraseElementList.Remove(co);
            }
        }
    }

    private static void AskForMore(ZEraseFlow flow, ZLvTarget target, int count)
    {
        flow.runtime.goal.IncreaseTargetNeed(target, count);
        ZEventManager.Send(AddCollectTarget.Create(target));
    }
}
