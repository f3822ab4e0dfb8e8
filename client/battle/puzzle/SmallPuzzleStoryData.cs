namespace Cinderhold;

/// <summary>The state of a story battle that the king's screen displays.</summary>
public class SmallPuzzleStoryData
{
    public string? name, targetIcon, timeline;
    public int type, eventId;
    public int totalSeconds, leftSeconds;
    public int completeCount, totalTargetCount;
}
