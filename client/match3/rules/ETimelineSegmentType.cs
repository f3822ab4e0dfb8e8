namespace Cinderhold;

/// <summary>The kinds of timeline segment, in the order in which they act when several are due in one tick.</summary>
public enum ETimelineSegmentType
{
    None = 0,
    Swap = 1,
    SwapNoAction = 2,
    DoubleTap = 3,
    Match = 4,
    MagicTurn = 5,
    MagicExplore = 6,
    SwapDone = 7,
    SwapNoActionDone = 8,
    CellBlock = 9,
    RocketTarget = 10,
    PrewarPropsFill = 11,
    OnlyPropsFill = 12,
    Drop = 13,
    Anims = 14,
    BlockOperation = 15,
    NextTick = 16,
}
