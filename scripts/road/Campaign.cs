using System.Collections.Generic;
using System.Linq;
using Cinderhold;

/// <summary>The levels of the road, for the scripts and for the game service.</summary>
public static class Campaign
{
    /// <summary>Mother Frost's row in the table of puzzle levels.</summary>
    public const int LastBoss = 5;

    /// <summary>The rows of that table from this one on are the road.</summary>
    public const int FirstRow = 101;

    /// <summary>The levels by the tables that the game has loaded.</summary>
    public static List<int> Levels => Order(PuzzleMiniLevel_XQBMeta.array.Select(row => int.Parse(row.id)));

    /// <summary>Of the rows of the table of puzzle levels, those from 101 on by their numbers, and then the last boss.</summary>
    public static List<int> Order(IEnumerable<int> rows) => rows.Where(row => row >= FirstRow).OrderBy(row => row).Append(LastBoss).ToList();
}
