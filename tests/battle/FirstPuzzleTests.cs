using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Cinderhold.Tests.Match3;
using Xunit;
using ZMatch3;

namespace Cinderhold.Tests.Battle;

/// <summary>Tests the lesson of the first puzzle.</summary>
public sealed class FirstPuzzleTests : IDisposable
{
    private readonly World _world = new();
    private readonly Match3Rules _rules = new();
    private readonly MatchManager _match = BattleStage.Build();

    public FirstPuzzleTests()
    {
        ServerLine.StandIn = _ => PlayerModel.State;
        MatchManager.PuzzleMiniStartAction = FirstPuzzle.OnBattleStart;
        SmallPuzzleStoryControl.IsInFirstMiniPuzzle = true;
    }

    public void Dispose()
    {
        BattleStage.Close(_match);
        SmallPuzzleStoryControl.ResetStatic();
        ServerLine.StandIn = null;
        _rules.Dispose();
        _world.Dispose();
    }

    [Theory]
    [InlineData("abcde/cdeab/*ab>d/bcdea/deabc", "BOMB", 0)]
    [InlineData("abcde/cdeab/ea*>d/bcdea/deabc", "BOMB", 2)] // side by side
    [InlineData("abcde/cdeab/>ab*d/bcdea/deabc", "SQUARE_ERASE", 0)]
    public void The_hand_points_at_the_special_piece_that_the_words_explain(string board, string rule, int x)
    {
        var level = Boards.Level(board);
        level.levelProperty.levelType = (int)ZMapLevelType.STORY;
        level.limit = 99;
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_F", count = 12 }); // no swap counts for it
        _match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [level], Seed = 3 });
        _world.Step(200);
        var guide = Cinderhold.Engine.Scenes.FindAll<ScriptViewSkin>().Single(skin => skin.Name.StartsWith("BattleGuide"));
        var hand = (SceneObject)guide.GetSingleProperty("hand")!;
        Assert.Equal((Language.GetContent("rule_" + rule), true), (((Label)guide.GetSingleProperty("words")!).text, hand.ActiveSelf));
        Assert.True(hand.Transform.Position.Near(ZEraseManager.Instance.GetElementView(new ZCoordinate(x, 2))!.Transform.Position));
        Assert.Empty(_world.Errors);
    }
}
