using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Cinderhold;

/// <summary>Selects the frame effect that shows which pattern a suggested move would make, and its rotation.</summary>
public static class HintMoveUtil
{
    /// <summary>A direction of a pattern, and the cells that the pattern then has besides the move's target cell.</summary>
    public sealed record HintMovePattenSetting(ZDirection Direction, ZCoordinate[] Template);

    private static readonly Dictionary<HintMoveType, HintMovePattenSetting[]> HintMovePattenSettings = new()
    {
        [HintMoveType.FourSquareStyleErase] =
        [
            Setting(ZDirection.TOP, (0, 1), (0, -1), (1, -1)),
            Setting(ZDirection.BOTTOM, (-1, 0), (-1, 1), (0, 1)),
            Setting(ZDirection.LEFT, (0, 1), (1, 0), (1, 1)),
            Setting(ZDirection.RIGHT, (0, -1), (-1, 0), (-1, -1)),
        ],
        [HintMoveType.FourLineErase] =
        [
            Setting(ZDirection.TOP, (0, 1), (0, -1), (0, -2)),
            Setting(ZDirection.BOTTOM, (0, 1), (0, 2), (0, -1)),
            Setting(ZDirection.LEFT, (-1, 0), (1, 0), (2, 0)),
            Setting(ZDirection.RIGHT, (-1, 0), (-2, 0), (1, 0)),
        ],
        [HintMoveType.FiveLStyleErase] =
        [
            Setting(ZDirection.TOP, (1, 0), (2, 0), (0, 1), (0, 2)),
            Setting(ZDirection.BOTTOM, (1, 0), (2, 0), (0, -1), (0, -2)),
            Setting(ZDirection.LEFT, (-1, 0), (-2, 0), (0, 1), (0, 2)),
            Setting(ZDirection.RIGHT, (-1, 0), (-2, 0), (0, -1), (0, -2)),
        ],
        [HintMoveType.FiveTStyleErase] =
        [
            Setting(ZDirection.TOP, (0, 1), (0, 2), (1, 0), (-1, 0)),
            Setting(ZDirection.BOTTOM, (0, -1), (0, -2), (1, 0), (-1, 0)),
            Setting(ZDirection.LEFT, (-1, 0), (-2, 0), (0, 1), (0, -1)),
            Setting(ZDirection.RIGHT, (1, 0), (2, 0), (0, 1), (0, -1)),
        ],
        [HintMoveType.FiveLineErase] =
        [
            Setting(ZDirection.TOP, (0, 1), (0, 2), (0, -1), (0, -2)),
            Setting(ZDirection.BOTTOM, (1, 0), (2, 0), (-1, 0), (-2, 0)),
        ],
    };

    /// <summary>Returns the name of the frame effect, or null if the move has none.</summary>
    public static string? GetHintMoveFxName(HintMoveType type) => type switch
    {
        >= HintMoveType.BombTrigger and <= HintMoveType.ColorTrigger => "MiniPuzzleGuideTip_1x1",
        HintMoveType.FourLineErase => "MiniPuzzleGuideTip_1x4",
        HintMoveType.FourSquareStyleErase => "MiniPuzzleGuideTip_2x2",
        HintMoveType.FiveLStyleErase => "MiniPuzzleGuideTip_L",
        HintMoveType.FiveTStyleErase => "MiniPuzzleGuideTip_T",
        HintMoveType.FiveLineErase => "MiniPuzzleGuideTip_1x5",
        >= HintMoveType.LineWitchLine and <= HintMoveType.ColorWitchColor => "MiniPuzzleGuideTip_1x2",
        _ => null,
    };

    /// <summary>Returns the direction of the pattern and caches it in the move.</summary>
    public static ZDirection GetHintMoveDirection(HintMove hintMove)
    {
        if (hintMove.Direction != ZDirection.NONE) return hintMove.Direction;
        var fitting = HintMovePattenSettings.GetValueOrDefault(hintMove.MoveType)
            ?.FirstOrDefault(setting => setting.Template.All(step => hintMove.Cos.Contains(hintMove.To + step)));
        return hintMove.Direction = fitting?.Direction ?? ZDirection.TOP;
    }

    /// <summary>Returns the rotation of the frame effect in degrees.</summary>
    public static Vector3 GetHintMoveFxRotation(HintMove hintMove) => new(0, 0, hintMove.IsSpecialSwap() ? TurnToPartner(hintMove) : TurnOfPattern(hintMove));

    private static float TurnOfPattern(HintMove hintMove) => (hintMove.MoveType, GetHintMoveDirection(hintMove)) switch
    {
        (HintMoveType.FourLineErase or HintMoveType.FourSquareStyleErase, ZDirection.BOTTOM) => 180,
        (HintMoveType.FourLineErase or HintMoveType.FourSquareStyleErase, ZDirection.LEFT) => 90,
        (HintMoveType.FourLineErase or HintMoveType.FourSquareStyleErase, ZDirection.RIGHT) => 270,
        (HintMoveType.FiveLStyleErase, ZDirection.BOTTOM) => 270,
        (HintMoveType.FiveLStyleErase, ZDirection.LEFT) => 90,
        (HintMoveType.FiveLStyleErase, ZDirection.RIGHT) => 180,
        (HintMoveType.FiveTStyleErase, ZDirection.TOP) => 180,
        (HintMoveType.FiveTStyleErase, ZDirection.LEFT) => 270,
        (HintMoveType.FiveTStyleErase, ZDirection.RIGHT) => 90,
        (HintMoveType.FiveLineErase, ZDirection.BOTTOM) => 90,
        _ => 0,
    };

    private static float TurnToPartner(HintMove hintMove)
    {
        if (hintMove.Cos.Count == 0) return 0;
        var step = hintMove.Cos[0] - hintMove.To;
        if (step.x == 0) return step.y > 0 ? 90 : 270;
        return step.y == 0 && step.x < 0 ? 180 : 0;
    }

    private static HintMovePattenSetting Setting(ZDirection direction, params (int X, int Y)[] steps) =>
        new(direction, [.. steps.Select(step => new ZCoordinate(step.X, step.Y))]);
}
