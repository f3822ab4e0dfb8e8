using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Config;
using Cinderhold.Tests.Engine;
using Cinderhold.Tests.Match3;
using Xunit;
using ZMatch3;

namespace Cinderhold.Tests.Battle;

/// <summary>The screens of battles against zombies and bosses.</summary>
public sealed class CornerScreenTests : IDisposable
{
    private const int BellRinger = 3;

    private readonly World _world = new();
    private readonly Match3Rules _rules = new();
    private readonly MatchManager _match = new SceneObject("MatchManager").AddComponent<MatchManager>();

    public CornerScreenTests() => UIAtlasSpriteInfoCollector.instace.AddSpriteInfo(AtlasNameConst.PuzzleMiniTarget, ["NORMAL_A"]);

    public void Dispose()
    {
        _match.ExitGame(releaseCache: true);
        UIAtlasSpriteInfoCollector.ResetStatic();
        RefCacheFacade.ResetStatic();
        MatchManager.ResetStatic();
        _rules.Dispose();
        _world.Dispose();
    }

    private static ZEraseRuntimeData Runtime => ZEraseManager.Instance.eraseController!.eraseRuntime;

    private T Play<T>(ZMapLevelType type, int goal, int row = 0) where T : ZEraseCornerBattleView
    {
        var level = Boards.Level("???????/???????/???????/???????/???????/???????/???????", "abcd");
        (level.limit, level.mode) = (100, ZMapMode.MOVE);
        level.levelProperty.levelType = (int)type;
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_A", count = goal });
        _match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [level], InitialLevelId = row, Seed = 7 });
        _world.Step(150);
        return Cinderhold.Engine.Scenes.FindAll<T>(includeInactive: true).Single();
    }

    [Theory]
    [InlineData(99, false, false)] // an icon stands for so many
    [InlineData(98, true, false)]
    [InlineData(6, true, false)]
    [InlineData(5, true, true)]
    public void The_last_moves_are_warned_of(int left, bool isNumber, bool isWarned)
    {
        var screen = Play<ZEraseZombieBattleView>(ZMapLevelType.Zombie, 20);
        Runtime.AddMove(left - Runtime.moveLeft);
        Assert.Equal((isNumber, !isNumber, isWarned),
            (screen.MoveLimitLabel.SceneObject.ActiveSelf, screen.MoveLimitIcon.ActiveSelf, screen.RootRedWaring.SceneObject.ActiveSelf));
        Assert.False(screen.TimeRedWaring.SceneObject.ActiveSelf);
    }

    [Theory]
    [InlineData(3, 1, "2")]
    [InlineData(5, 1, "4")]
    [InlineData(5, 9, "0")]
    [InlineData(7, 1, "x6")]
    [InlineData(7, 1, "x6", false)] // it broke on the board
    [InlineData(7, 2, "5")] // few enough for hearts by now
    public void A_boss_has_a_heart_for_all_that_is_left(int goal, int collected, string shown, bool flies = true)
    {
        var screen = Play<ZEraseBossBattleView>(ZMapLevelType.Boss, goal);
        Runtime.goal.targets[0].current = collected;
        if (flies) screen.PlayTargetCollectAnimFx(ZLvTarget.NORMAL_A);
        else ZPredefinedAnim.IncreaseTargetDisplay(ZLvTarget.NORMAL_A);
        _world.Step(60);
        int hearts = screen.HpTargetGrid.Transform.Children.Count(heart =>
            heart.GetComponent<BattleBattleViewHeartItem>() is { SceneObject.ActiveSelf: true } item && item.GetIconShowState());
        Assert.Equal(shown, screen.HpNumTargetRoot.ActiveSelf ? screen.HpNumLabel.text : hearts.ToString());
        Assert.NotEqual(screen.HpNumTargetRoot.ActiveSelf, screen.HpTargetRoot.ActiveSelf);
        Assert.Empty(_world.Errors);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_boss_strikes_at_the_hold_when_a_move_did_not_hurt_him(int collected, bool strikes)
    {
        MetaManager.StartParseMeta(GameContent.Tables);
        var screen = Play<ZEraseBossBattleView>(ZMapLevelType.Boss, 5, BellRinger);
        Runtime.DoMove();
        Runtime.goal.IncreaseTarget(ZLvTarget.NORMAL_A, collected);
        ZEraseManager.Instance.eraseController!.WaitForInput();
        _world.Step(45);
        Assert.Equal(strikes, screen.BlowTarget.ChildCount > 0);
        MetaManager.ResetStatic();
    }

    [Fact]
    public void Pieces_that_faded_when_a_boss_fell_are_seen_in_the_next_battle()
    {
        Play<ZEraseBossBattleView>(ZMapLevelType.Boss, 3);
        ZEraseManager.Instance.eraseController!.MapDisappear(null);
        _world.Step(60);
        _match.ExitGame(releaseCache: false);
        _world.Step(2);
        Play<ZEraseZombieBattleView>(ZMapLevelType.Zombie, 20);
        var board = ZEraseManager.Instance.eraseController!.eraseMapBoard;
        Assert.All(board.GetComponentsInChildren<ZEraseElementView>(), view => Assert.Equal(1, view.GetComponentInChildren<SpriteRenderer>()!.Color.A));
    }
}
