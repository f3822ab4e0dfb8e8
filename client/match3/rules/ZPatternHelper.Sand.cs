using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

// Builds the messages of jars, gardens and flower pots that spread sand, and adds this sand to the goals.
public static partial class ZPatternHelper
{
    /// <summary>The cells that gardens have covered with sand, and the cells whose sand was cleared.</summary>
    public static readonly HashSet<ZCoordinate> curGenElementList = [];
    public static readonly List<ZCoordinate> sandEraseElementList = [];

    /// <summary>The same lists for the sand of flower pots.</summary>
    public static readonly List<ZCoordinate> curFlowPotGenList = [];
    public static readonly List<ZCoordinate> flowPotSandEraseElementList = [];

    // The ring of a garden is always limited to 9 x 9 cells, whatever the size of the board.
    private const int GardenBoardSize = 9;
    private const int GardenDelay = 20;

    /// <summary>Covers the surroundings of a broken jar with sand.</summary>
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

    /// <summary>Creates the message by which a garden covers its own cells and the ring around them with sand.</summary>
    public static ZEraseMsg EraseGarden(ZEraseElement garden, ZEraseFlow flow)
    {
        List<ZCoordinate> cos = [.. garden.GetCoordinates()];
        var (firstX, countX) = Ring(garden.coordinate.x);
        var (firstY, countY) = Ring(garden.coordinate.y);
        for (int y = firstY; y < firstY + countY; y++)
            for (int x = firstX; x < firstX + countX; x++)
                if (flow.eraseMap.GetCell(x, y) is { } cell && cell.Object?.name is not (>= ZElementName.GARDEN1 and <= ZElementName.GARDEN5))
                    cos.Add(cell.coordinate);
        return SandMsg(ZEraseDefine.MSG_CREATE_GARDEN_SAND, GardenDelay, cos, flow, ZLvTarget.SAND, curGenElementList, sandEraseElementList);

        static (int First, int Count) Ring(int at) => (at == 0 ? 0 : at - 1, at is >= 1 and <= GardenBoardSize - 3 ? 4 : 3);
    }

    /// <summary>Creates the message by which a flower pot covers its own cell and the eight around it with its sand.</summary>
    public static ZEraseMsg EraseFlowerPot(ZEraseElement pot, ZEraseFlow flow)
    {
        var cos = new List<ZCoordinate>();
        for (int y = -1; y <= 1; y++)
            for (int x = -1; x <= 1; x++)
                if (flow.eraseMap.GetCell(pot.coordinate.x + x, pot.coordinate.y + y) is { } cell &&
                    cell.Get(pot.layer, ZCellShape.CENTER)?.name is not (ZElementName.NULL or ZElementName.FLOWER_POT_SAND))
                    cos.Add(cell.coordinate);
        return SandMsg(ZEraseDefine.MSG_CREATE_FLOWERPOT_SAND, ZEraseConfig.segConfig.FLOWERPOT_CREATE_SAND_DELY, cos, flow,
            ZLvTarget.FLOWER_POT_SAND, curFlowPotGenList, flowPotSandEraseElementList);
    }

    /// <summary>Creates a message that covers cells with sand and then adds the new sand to the goal that asks for it.</summary>
    /// <param name="laid">The cells that got such sand before.</param>
    /// <param name="cleared">The cells whose sand is gone again.</param>
    private static ZEraseMsg SandMsg(string key, uint delay, List<ZCoordinate> cos, ZEraseFlow flow, ZLvTarget target,
        ICollection<ZCoordinate> laid, List<ZCoordinate> cleared)
    {
        // The goal already counts the sand that the level itself has put there.
        var placed = cos.FindAll(co => flow.eraseMap.GetElement(co, ZElementLayer.SAND, ZCellShape.CENTER) is { } ground
            && ZTargetHelper.GetTarget(ground.name) == target);
        var msg = CreateEraseMsg(key, [.. cos], delay, 0, action: AddToGoal);
        msg.GroupID = GetUniqueId();
        return msg;

        void AddToGoal()
        {
            var counted = cos.FindAll(co => (laid.Contains(co) || placed.Contains(co)) && !cleared.Contains(co));
            flow.runtime.goal.IncreaseTargetNeed(target, cos.Count - counted.Count);
            ZEventManager.Send(AddCollectTarget.Create(target));
            foreach (var co in cos) laid.Add(co);
            cleared.RemoveAll(cos.Contains);
        }
    }
}
