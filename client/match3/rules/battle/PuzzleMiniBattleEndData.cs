using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

/// <summary>The result of a battle.</summary>
public class PuzzleMiniBattleEndData
{
    /// <summary>The event is pooled, so it must only be read during the callback.</summary>
    public EraseGameFinish? EraseGameFinish;
    public int InitialLevelId;
    public int CoinReward;

    /// <summary>The collected counts by the names of their goals. Only set for a won battle.</summary>
    public Dictionary<string, int>? CollectElementDict;
}
