using System;

namespace Cinderhold;

// Which moves bring the player nearer to a goal that is still open.
public sealed partial class ZEraseMapController
{
    private bool CountsForGoal(HintMove move)
    {
        // The piece that moves is of the kind that is matched.
        if (eraseMap!.GetCell(move.From)?.Object is { } piece && IsWanted(piece)) return true;
        foreach (var co in move.Cos)
        {
            if (HasWantedThing(co, isMatched: true)) return true;
            foreach (var direction in ZEraseDefine.ALL_DIRS)
                if (HasWantedThing(co + direction, isMatched: false)) return true;
        }
        return false;
    }

    /// <param name="isMatched">A match in the cell also reaches what lies under its piece; one beside it does not.</param>
    private bool HasWantedThing(ZCoordinate co, bool isMatched)
    {
        if (eraseMap!.GetCell(co) is not { } cell) return false;
        foreach (var layer in ZElementLayerSort.AllLayerList)
            if ((isMatched || layer != ZElementLayer.SAND) && cell.Get(layer, ZCellShape.CENTER) is { } thing
                && thing.group != ZElementGroup.NORMAL && IsWanted(thing))
                return true;
        return false;
    }

    private bool IsWanted(ZEraseElement thing) => ZTargetHelper.GetTarget(thing) is var target && target != ZLvTarget.NULL
        && Array.Exists(_eraseRuntime.goal.targets, goal => goal.target == target && !goal.IsFinished());
}
