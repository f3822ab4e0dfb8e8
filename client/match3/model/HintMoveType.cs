namespace Cinderhold;

/// <summary>The result of a possible move. A higher value is a better move.</summary>
public enum HintMoveType
{
    None = 0,

    // A tap on a special piece.
    BombTrigger = 1,
    LineTrigger = 2,
    SquareTrigger = 3,
    ColorTrigger = 4,

    // A match: first a plain match, then the matches that make a special piece.
    BaseErase = 5,
    FourLineErase = 6,
    FourSquareStyleErase = 7,
    FiveLStyleErase = 8,
    FiveTStyleErase = 9,
    FiveLineErase = 10,

    // A swap of two special pieces.
    LineWitchLine = 11,
    SquareWitchSquare = 12,
    SquareWitchLine = 13,
    BombWitchLine = 14,
    BombWitchSquare = 15,
    BombWitchBomb = 16,
    ColorWitchLine = 17,
    ColorWitchSquare = 18,
    ColorWitchBomb = 19,
    ColorWitchColor = 20,
}
