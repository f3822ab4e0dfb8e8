using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A move the player could make now.</summary>
public sealed class HintMove
{
    public const int BaseWeight = 10;

    public HintMoveType MoveType;
    public ZCoordinate From;

    /// <summary>Where the piece goes; invalid for a tap.</summary>
    public ZCoordinate To;

    /// <summary>The cells that the hint lights up.</summary>
    public List<ZCoordinate> Cos = [];

    /// <summary>Kept here by the hint's effect once it knows where to point.</summary>
    public ZDirection Direction;

    private int _weight = -1;

    public int GetWeight() => _weight >= 0 ? _weight : _weight = (int)MoveType * BaseWeight;

    public bool IsTrigger() => MoveType is >= HintMoveType.BombTrigger and <= HintMoveType.ColorTrigger;
    public bool IsMerge() => MoveType is >= HintMoveType.FourLineErase and <= HintMoveType.FiveLineErase;
    public bool IsSpecialSwap() => MoveType is >= HintMoveType.LineWitchLine and <= HintMoveType.ColorWitchColor;
}
