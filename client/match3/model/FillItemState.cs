namespace Cinderhold;

/// <summary>The progress of placing the items that the player brought into the battle on the board.</summary>
public enum FillItemState
{
    Init = 0,
    FillItemDoing = 1,
    FillItemDone = 2,
    FillWinningStreakRewardsDone = 3,
}
