using System;

namespace Cinderhold;

// Finds the moves that help with an unfinished goal.
public sealed partial class ZEraseMapController
{
    private bool CountsForGoal(HintMove move)
    {
        // The moved piece has the same kind as the other pieces of the match.
        if (eraseMap!.GetCell(move.From)?.Object is { } piece && IsWanted(piece)) return true;
        foreach (var co in move.Cos)
        {
            if (HasWantedThing(co, isMatched: true)) return true;
            foreach (var direction in ZEraseDefine.ALL_DIRS)
                if (HasWantedThing(co + direction, isMatched: false)) return true;
        }
        return false;
    }

    /// <param name="isMatched">Whether the cell itself is matched. Only then the element under its piece is
    /// hit too.</param>
    private bool HasWantedThing(ZCoordinate co, bool isMatched)
    {
        if (eraseMap!.GetCell(co) is not { } cell) return false;
        foreach (var layer in ZElementLayerSort.AllLayerList)
            if ((isMatched || layer != ZElementLayer.SAND) && cell.Get(layer, ZCellShape.CENTER) is { } thing
                && thing.group != ZElementGroup.NORMAL && IsWanted(thing))
                return true;
        return false;
    }

    private bool IsWanted(ZEraseElement thing)
    {
        var target = ZTargetHelper.GetTarget(thing);
        return target != ZLvTarget.NULL && Array.Exists(_eraseRuntime.goal.targets, goal => goal.target == target && !goal.IsFinished());
    }
}
