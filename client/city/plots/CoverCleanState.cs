namespace Cinderhold;

/// <summary>The stages of clearing a cover.</summary>
public static class CoverCleanState
{
    public const int NONE = 0, CLEAN_PREPARE = 1, CLEANING = 2, CLEAN_PAUSED = 3, REWARD_CLEANING = 4, WAITING_MANUAL_COLLECT = 5;
    public const int PRESERVED1 = 10, PRESERVED2 = 11, PRESERVED3 = 12, PRESERVED4 = 13;
}
