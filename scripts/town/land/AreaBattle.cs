using System;
using Cinderhold;

/// <summary>The one place that chooses the battle in which an area is won.</summary>
public static class AreaBattle
{
    /// <summary>Begins the battle for an area. False when none can begin now.</summary>
    /// <param name="won">Called at the moment of the win.</param>
    public static bool Begin(InnermapMeta area, Action won) => States.Go(new LevelBattle(area.puzzleMiniData!.levelId) { Won = won });
}
