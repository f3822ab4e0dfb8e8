using System;
using Cinderhold;

/// <summary>Chooses and begins the battle in which an area is won.</summary>
public static class AreaBattle
{
    /// <summary>Returns whether an area is held by a boss.</summary>
    public static bool HasBoss(InnermapMeta area) => PuzzleMiniLevel_XQBMeta.Get(area.puzzleMiniData!.levelId) is { bossId: not 0 };

    /// <summary>
    /// Begins the battle for an area, which is a story battle if its level has story events. Returns false if no battle can begin
    /// now.
    /// </summary>
    /// <param name="won">Called at the moment of the win.</param>
    public static bool Begin(InnermapMeta area, Action won)
    {
        int id = area.puzzleMiniData!.levelId;
        var level = PuzzleMiniLevel_XQBMeta.Get(id);
        if (level is { eventList.Length: > 0 }) return States.Go(new KingBattle(id, won));
        string? title = HasBoss(area) ? AreaWindow.GuardsOf(area.index).name : area.title;
        return States.Go(new LevelBattle(id) { Title = Language.GetContent(title), Reward = TownModel.Rules.NextArea?.Reward, Won = won });
    }
}
