using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

/// <summary>What came of a battle.</summary>
public class PuzzleMiniBattleEndData
{
    /// <summary>Only to be read while the callback runs.</summary>
    public EraseGameFinish? EraseGameFinish;
    public int InitialLevelId;
    public int CoinReward;

    /// <summary>What was collected, by the goal's name, when the battle was won.</summary>
    public Dictionary<string, int>? CollectElementDict;
}
