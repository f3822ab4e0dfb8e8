using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A possible move of the player.</summary>
public sealed class HintMove
{
    public const int BaseWeight = 10;

    public HintMoveType MoveType;
    public ZCoordinate From;

    /// <summary>The cell that the piece is swapped with; invalid when the move is a tap.</summary>
    public ZCoordinate To;

    /// <summary>The cells that the hint highlights.</summary>
    public List<ZCoordinate> Cos = [];

    /// <summary>The direction in which the hint points. The hint's effect sets it.</summary>
    public ZDirection Direction;

    private int _weight = -1;

    public int GetWeight()
    {
        if (_weight < 0) _weight = (int)MoveType * BaseWeight;
        return _weight;
    }

    public bool IsTrigger() => MoveType is >= HintMoveType.BombTrigger and <= HintMoveType.ColorTrigger;
    public bool IsMerge() => MoveType is >= HintMoveType.FourLineErase and <= HintMoveType.FiveLineErase;
    public bool IsSpecialSwap() => MoveType is >= HintMoveType.LineWitchLine and <= HintMoveType.ColorWitchColor;
}
