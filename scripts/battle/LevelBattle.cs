using Cinderhold;

/// <summary>One battle of the campaign, from the map and back to it.</summary>
public static class LevelBattle
{
    public static void Play(int index)
    {
        LevelMap.Leave();
        int level = Campaign.Levels[index];
        MatchManager.Instance!.PlayGame(new PuzzleMiniBattleInitData
        {
            LevelIds = [level],
            InitialLevelId = level,
            BattleType = PuzzleMiniBattleType.GroundLock,
            UsedItems = [],
            BattleVictoryCallBack = _ => Campaign.Win(index),
            ExitGameCallBack = LevelMap.Enter,
        });
    }
}
