using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;
using ZMatch3;

namespace Cinderhold.Tests.Match3;

/// <summary>Plays the level that each obstacle has of its own, with its pictures and effects.</summary>
public sealed class YardLevelTests
{
    private const int MostFrames = 6000;

    public static IEnumerable<object[]> Levels() =>
        from file in BareContent.Find().LevelFiles
        where Path.GetFileName(file).StartsWith("yard-")
        select new object[] { Path.GetFileNameWithoutExtension(file) };

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_bot_plays_a_level_to_its_end_without_an_error(string name)
    {
        using var world = new World();
        EngineRandom.Seed(1);
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        var match = BattleStage.Build();
        bool hasEnded = false;
        var level = BareContent.ReadLevel(BareContent.Find().LevelFiles.First(file => Path.GetFileNameWithoutExtension(file) == name));
        level.limit = 60;
        match.PlayGame(new PuzzleMiniBattleInitData
        {
            MapDataArray = [level],
            Seed = 3,
            SuccessCallBack = () => hasEnded = true,
            BattleFailCallBack = _ => hasEnded = true,
            TryEndGameBack = () => hasEnded = true,
        });
        MatchManager.StartAutoBattle();
        for (int frame = 0; frame < MostFrames && !hasEnded; frame++) world.Step(1, 1 / 30f);
        world.Step(60, 1 / 30f);
        Assert.Empty(world.Errors);
        Assert.True(hasEnded);
        BattleStage.Close(match);
    }
}
