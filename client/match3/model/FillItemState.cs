namespace Cinderhold;

/// <summary>How far the items that a player brings into a battle have been put on the board.</summary>
public enum FillItemState
{
    Init = 0,
    FillItemDoing = 1,
    FillItemDone = 2,
    FillWinningStreakRewardsDone = 3,
}
