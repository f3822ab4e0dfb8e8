using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Desktop;

/// <summary>Plays on the match-3 board by moving the pointer as the bot suggests.</summary>
internal static class BoardPlayer
{
    /// <summary>Returns the input for the next move; null if no board is waiting for one.</summary>
    public static IEnumerable<InputFrame>? NextMove()
    {
        if (Scenes.FindFirst<ZEraseInputBoard>() is not { canOperation: true } board) return null;
        if (ZEraseManager.Instance.eraseController is not { } battle || !battle.CanUserBooster()) return null;
        if (SmallPuzzleStoryControl.isMask) return null;
        if (new ZBotAI(battle.eraseFlow).GetMove() is not { } move) return null;
        if (GuidedCells(battle) is [var first, var second]) return Hand.Drag(PlaceOf(board, first), PlaceOf(board, second), frames: 2);

        var from = PlaceOf(board, move.CoFrom);
        if (WidgetInput.Raycast(from) is { } top && top != board.SceneObject) return null;
        return move.MoveType == AIMoveType.Tap ? Hand.Click(from) : Hand.Drag(from, PlaceOf(board, move.CoTo), frames: 2);
    }

    /// <summary>Returns the cells that may be touched. A guide that shows a swap allows only two.</summary>
    private static ZCoordinate[] GuidedCells(ZEraseMapController battle) =>
        [.. battle.eraseMap!.GetAllCell().OfType<ZEraseCell>().Select(cell => cell.coordinate).Where(ZEraseManager.Instance.IsGuidElement)];

    private static Vector2 PlaceOf(ZEraseInputBoard board, ZCoordinate cell)
    {
        var local = new Vector2(cell.x + 0.5f, cell.y + 0.5f) * ZEraseDefine.CELL_SIZE - board.GetComponent<FlatCollider>()!.Size / 2;
        return ZUICamera.Instance.UICamera!.WorldToScreen(board.Transform.TransformPoint(new Vector3(local, 0))).XY();
    }
}
