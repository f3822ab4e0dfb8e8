using System.Linq;
using Cinderhold.Engine;

/// <summary>The levels on the way along the wall, and how far the player has come.</summary>
public static class Campaign
{
    private const string Setting = "CampaignWon";

    /// <summary>By their numbers in the table of puzzle levels, in the order they are played.</summary>
    public static readonly int[] Levels = Enumerable.Range(101, 30).ToArray();

    /// <summary>How many are won; the next one is open.</summary>
    public static int Won => StoredSettings.GetInt(Setting);

    public static void Win(int index)
    {
        if (index >= Won) StoredSettings.Set(Setting, index + 1);
    }
}
