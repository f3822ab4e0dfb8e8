using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Config;
using Cinderhold.Tests.Engine;
using Cinderhold.Tests.Match3;
using Xunit;
using ZMatch3;

namespace Cinderhold.Tests.Battle;

/// <summary>Tests the battle at the hollow oak with the game's own tables and timeline.</summary>
public sealed class KingBattleTests : IDisposable
{
    private const int HollowOak = 4;

    private readonly World _world = new();
    private readonly Match3Rules _rules = new();
    private readonly MatchManager _match = BattleStage.Build();
    private int _exits;

    public KingBattleTests() => MetaManager.StartParseMeta(GameContent.Tables);

    private static SmallPuzzleStoryControl Story => SmallPuzzleStoryControl.Instance;
    private static ZEraseRuntimeData Runtime => ZEraseManager.Instance.eraseController!.eraseRuntime;

    public void Dispose()
    {
        BattleStage.Close(_match);
        SmallPuzzleStoryControl.ResetStatic();
        MetaManager.ResetStatic();
        _rules.Dispose();
        _world.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_story_opens_the_board_shows_the_end_that_was_earned_and_leaves(bool wins)
    {
        var screen = Open();
        Assert.True(SmallPuzzleStoryControl.isMask && screen.colliderMask.ActiveSelf);
        StepUntil(() => !SmallPuzzleStoryControl.isMask);
        Assert.False(screen.colliderMask.ActiveSelf);

        var blast = screen.timelineMsg!.Transform.Find("blast")!.SceneObject;
        bool wasFreed = false;
        Runtime.AddMove(wins ? 100 : 1 - Runtime.moveLeft);
        Runtime.goal.targets[0].need = wins ? 2 : 100;
        MatchManager.StartAutoBattle();
        StepUntil(() =>
        {
            wasFreed |= blast != null && blast.ActiveSelf;
            return _exits > 0;
        });
        Assert.Equal((wins, 1), (wasFreed, _exits));
        Assert.True(UIManager.instance!.uiCamera.Enabled);
        Assert.False(SmallPuzzleStoryControl.IsInMiniPuzzle);
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void Without_its_timeline_the_battle_is_open_and_ends()
    {
        foreach (int id in PuzzleMiniLevel_XQBMeta.Get(HollowOak)!.eventList) PuzzleMiniBehaviour_XQBMeta.Get(id)!.param1 = "lost";
        var screen = Open();
        Assert.False(SmallPuzzleStoryControl.isMask || screen.colliderMask.ActiveSelf);
        screen.OnTargetComplete();
        StepUntil(() => _exits > 0);
        Assert.Contains(_world.Errors, error => error.Contains("no timeline 'lost'"));
    }

    [Theory]
    [InlineData(DirectorWrap.None)]
    [InlineData(DirectorWrap.Hold)]
    public void A_short_timeline_ends_the_battle_at_its_own_end(DirectorWrap wrap)
    {
        var screen = Open();
        var director = screen.timelineMsg!.director!;
        director.Wrap = wrap;
        director.Play(new TimelineAsset { Length = 1 });
        screen.OnTargetComplete();
        _world.Step(10);
        Assert.Equal(0, _exits);
        StepUntil(() => _exits > 0);
    }

    [Fact]
    public void A_launch_that_cannot_begin_locks_nothing()
    {
        Story.OpenPuzzleMiniView([999], null, () => _exits++);
        Assert.Equal((1, false), (_exits, SmallPuzzleStoryControl.isMask));

        Open();
        SmallPuzzleStoryControl.ShowMask(false);
        Story.OpenPuzzleMiniView([1], null, null);
        Assert.False(SmallPuzzleStoryControl.isMask);
        Assert.Equal(HollowOak, Story.CurrentMiniLevel_XQBMeta()!.sn);
    }

    [Fact]
    public void Events_are_matched_by_type_and_parameters()
    {
        Story.GetPuzzleMiniLevelData([HollowOak]);
        (int Type, string? Args, string Told)[] cases =
        [
            (SmallPuzzleEvent.StepCount, "4:20", "1"),
            (SmallPuzzleEvent.StepCount, "4:19", ""),
            (SmallPuzzleEvent.StepCount, "4", ""),
            (SmallPuzzleEvent.time, "4:20", ""),
            (SmallPuzzleEvent.CompleteTarget, "", "3 fx_story_fire|"),
            (SmallPuzzleEvent.CompleteTarget, "WOOD", ""),
            (SmallPuzzleEvent.Success, "7", "3"),
            (8, null, ""),
        ];
        Assert.All(cases, each =>
        {
            var told = new List<string>();
            Story.ParseEvent(each.Type, each.Args, told.Add);
            Assert.Equal(each.Told, string.Join(' ', told));
        });
        Assert.Equal(["", "m_color_erase", ""], new[] { 0, 2, 4 }.Select(Story.GetAudioId));
    }

    [Fact]
    public void The_bar_and_the_clock_keep_within_their_ends()
    {
        var screen = Open();
        screen.Refresh(new SmallPuzzleStoryData { totalTargetCount = 4, completeCount = 9, totalSeconds = 90, leftSeconds = -3 });
        screen.SetTargetProcess(0, 0);
        Assert.Equal(("4/4", 1f, "00:00"), (screen.txtTargetCount.text, screen.targetProcess.LocalScale.X, screen.txtLeftTime.text));
        screen.SetClockInfo(100, 75);
        Assert.Equal("01:15", screen.txtLeftTime.text);
        Assert.Equal(270, (screen.clockHand.Transform.LocalEulerAngles.Z + 360) % 360, 0.01);
    }

    [Fact]
    public void Added_moves_are_counted_up()
    {
        var screen = Open();
        int before = Runtime.moveLeft;
        ZEventManager.Send(GameEvents.AddMoveOrTime.Create());
        Runtime.AddMove(5);
        Assert.Equal(before.ToString(), screen.txtLeftMove.text);
        StepUntil(() => screen.txtLeftMove.text == (before + 2).ToString());
        StepUntil(() => screen.txtLeftMove.text == (before + 5).ToString());
        Runtime.AddMove(1);
        Assert.Equal((before + 6).ToString(), screen.txtLeftMove.text);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 5)]
    [InlineData(2, 4)]
    [InlineData(8, 1)]
    [InlineData(9, 1)] // the fire takes the last one
    public void The_vines_of_the_picture_go_with_those_on_the_board(int cut, int left)
    {
        var screen = Open();
        Runtime.goal.IncreaseTarget(ZLvTarget.CIRRUS, cut);
        ZPredefinedAnim.IncreaseTargetDisplay(ZLvTarget.CIRRUS);
        Assert.Equal(left, screen.timelineMsg!.Transform.Find("vines")!.Children.Count(vine => vine.SceneObject.ActiveSelf));
    }

    private ZEraseKingBattleView Open()
    {
        Story.OpenPuzzleMiniStory(HollowOak, () => _exits++, null, 0);
        _world.Step(2);
        return (ZEraseKingBattleView)ZUIManager.Instance.GetTop()!;
    }

    private void StepUntil(Func<bool> holds)
    {
        for (int i = 0; i < 10000 && !holds(); i++) _world.Step();
        Assert.True(holds());
    }
}
