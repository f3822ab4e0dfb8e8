namespace Cinderhold;

/// <summary>Leads through the battles that are part of a story.</summary>
public class SmallPuzzleStoryControl
{
    /// <summary>While it is set, the story alone moves on the board.</summary>
    public static bool isMask;

    public static void ResetStatic() => isMask = false;
}
