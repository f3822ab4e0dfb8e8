using System;
using Cinderhold;

/// <summary>Chooses and begins the battle in which an area is won.</summary>
public static class AreaBattle
{
    /// <summary>
    /// Begins the battle for an area, which is a story battle if its level has story events. Returns false if no battle can begin
    /// now.
    /// </summary>
    /// <param name="won">Called at the moment of the win.</param>
    public static bool Begin(InnermapMeta area, Action won)
    {
        int level = area.puzzleMiniData!.levelId;
        return PuzzleMiniLevel_XQBMeta.Get(level) is { eventList.Length: > 0 }
            ? States.Go(new KingBattle(level, won))
            : States.Go(new LevelBattle(level) { Title = Language.GetContent(area.title), Reward = TownModel.Rules.NextArea?.Reward, Won = won });
    }
}
