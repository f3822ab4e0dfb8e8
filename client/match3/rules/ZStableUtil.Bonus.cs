using System;
using System.Collections.Generic;

namespace Cinderhold;

// The bonus at the end of a won level: remaining moves are turned into special pieces, and all special pieces are set off.
public static partial class ZStableUtil
{
    private const uint TicksBetweenTurns = 9;

    public static bool IsEnergyFull(ZEraseFlow flow) => flow.runtime.energyScore >= ZEraseDefine.GameConfig.M3MaxEnergy;

    public static bool IsNeedEnterBonusMode(ZEraseFlow flow) =>
        IsEnergyFull(flow) || flow.runtime.GetBonusStep() > 0 || HasSpecialElement(flow);

    /// <summary>Turns a random piece into a special piece for each remaining move. False if there was nothing to turn.</summary>
    public static bool SettlementBonus(ZEraseFlow flow)
    {
        int steps = flow.runtime.GetBonusStep();
        if (steps <= 0) return false;

        var cells = new List<ZEraseCell>();
        foreach (var cell in flow.eraseMap.GetAllCell())
            if (cell is { isFrozen: false, Object: { group: ZElementGroup.NORMAL } piece } && cell.GetTopElement(ZElementLayer.OBJECT) == piece)
                cells.Add(cell);
        var shuffled = ZEraseRandom.ArrayShuffle(cells.ToArray());

        int count = Math.Min(cells.Count, steps);
        for (int i = 0; i < count; i++)
            flow.timeline.InsertMagicTurnSegment(flow, shuffled[i].coordinate, TicksBetweenTurns * (uint)i);
        return count > 0;
    }

    public static bool HasSpecialElement(ZEraseFlow flow)
    {
        foreach (var cell in flow.eraseMap.GetAllCell())
            if (cell is { isFrozen: false, Object: { } piece } && ZEraseDefine.IsSpecialElement(piece.group))
                return true;
        return false;
    }

    /// <summary>Sets off all special pieces, one after another.</summary>
    public static void SettlementTrigger(ZEraseFlow flow) => flow.timeline.InsertMagicExploreSegment(flow);

    /// <summary>Always false, since there is no item for full energy.</summary>
    public static bool TriggerEnergyItem(ZEraseFlow flow) => false;
}
