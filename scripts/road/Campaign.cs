using System.Collections.Generic;
using System.Linq;
using Cinderhold;

/// <summary>The order of the road's levels, used by the scripts and by the game service.</summary>
public static class Campaign
{
    /// <summary>The last boss, Mother Frost: her row in the table of puzzle levels.</summary>
    public const int LastBoss = 5;

    /// <summary>The text key of the last boss's name.</summary>
    public const string LastBossName = "npc_boss_2";

    /// <summary>The first row of that table that belongs to the road.</summary>
    public const int FirstRow = 101;

    /// <summary>The road's levels, from the tables that the game has loaded.</summary>
    public static List<int> Levels => Order(PuzzleMiniLevel_XQBMeta.array.Select(row => int.Parse(row.id)));

    /// <summary>Returns the road's levels: the rows from 101 on, sorted by number, and then the last boss.</summary>
    public static List<int> Order(IEnumerable<int> rows) => rows.Where(row => row >= FirstRow).OrderBy(row => row).Append(LastBoss).ToList();
}
