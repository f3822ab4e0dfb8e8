using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Cinderhold.Scenes;
using Cinderhold.Services.Road;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Story;

/// <summary>Tests how the town tells its story, in the running game.</summary>
public sealed class AreaTalkTests : IDisposable
{
    private readonly World _world = new();
    private readonly GameStage _game = new();

    public void Dispose()
    {
        _game.Dispose();
        _world.Dispose();
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void Whoever_goes_on_while_the_fog_still_burns_hears_the_conversation_first()
    {
        Win(21);
        GameStage.Call("AreaWindow", "Show");
        Assert.Contains("Supper", Words);
        HearOut("talk_6");
        GameStage.Call("AreaWindow", "Show");
        Assert.True(StoryHand.IsShown("AreaWindow(Clone)"));
    }

    [Fact]
    public void The_last_area_ends_the_story_once_and_the_road_when_it_is_won()
    {
        Win(64);
        GameStage.Until(static () => StoryHand.IsShown("DialogBox(Clone)"), "the last conversation");
        Assert.Contains("candles", Words);
        AssertNoDeadAtTheWall();
        Assert.False(IsGateOpen);
        HearOut("talk_8");
        GameStage.Until(() => IsGateOpen, "the gate to open");
        StoryHand.Click("TownBanner(Clone)/bottom/banner");
        GameStage.Until(static () => StoryHand.IsShown("RoadScreen(Clone)"), "the road");

        // The game ends after the road's last win, before its last words.
        foreach (int level in Campaign.Levels) _game.Services.Requests.Ask(Player, new CgWinLevel { Level = level, IsOnRoad = true });
        MainReloadManager.ReloadGame();
        _world.Errors.RemoveAll(static error => error.Contains("NewReloadGame!"));
        GameStage.EnterTown();
        _world.Step(300);
        Assert.False(StoryHand.IsShown("DialogBox(Clone)"));
        Assert.True(IsGateOpen);
        AssertNoDeadAtTheWall();
        Assert.True(StoryHand.IsShown("TownBanner(Clone)"));
        Assert.False(StoryHand.IsShown("bottom/banner/arrow"));

        StoryHand.Click("MapFoot(Clone)/bottom/battle");
        Assert.Contains("ice", Words);
        HearOut("talk_31");
        StoryHand.Click("MapFoot(Clone)/bottom/town");
        _world.Step(300);
        StoryHand.Click("MapFoot(Clone)/bottom/battle");
        Assert.True(StoryHand.IsShown("RoadScreen(Clone)"));
        Assert.False(StoryHand.IsShown("DialogBox(Clone)"));
    }

    [Fact]
    public void The_first_area_of_a_chapter_is_offered_under_its_title()
    {
        foreach (var (won, title) in new[] { (4, "The Last Fire"), (5, null), (10, "Bread and Boards"), (63, null) })
        {
            Win(won);
            GameStage.Call("AreaWindow", "Show");
            var chapter = Cinderhold.Engine.Scenes.Find("AreaWindow(Clone)")!.Transform.Find("chapter")!.SceneObject;
            Assert.Equal(title, chapter.ActiveSelf ? chapter.Transform.Find("title")!.GetComponent<Label>()!.text : null);
            GameStage.Call("Window", "CloseAll");
            GameStage.Until(static () => Cinderhold.Engine.Scenes.Find("AreaWindow(Clone)") == null, "the window to close");
        }
    }

    private static long Player => long.Parse(ClientConfig.userId!);

    private static string Words => SceneObject.Find("box/words")!.GetComponent<Label>()!.text;

    private static bool IsGateOpen => StoryHand.IsShown("WallGate(Clone)/open");

    private static void AssertNoDeadAtTheWall()
    {
        Assert.Empty(Cinderhold.Engine.Scenes.FindAll<WallZombieAnimController>(includeInactive: true));
        Assert.Empty(Cinderhold.Engine.Scenes.FindAll<WallZombieAnimController_NEW>(includeInactive: true));
    }

    // The game learns only from the service's answer that a conversation was heard.
    private static void HearOut(string conversation) => GameStage.Until(() =>
    {
        StoryHand.Click("DialogBox(Clone)/touch");
        var state = (ScriptObject)GameStage.Call("PlayerModel", "get_State")!;
        return ((string)state.Type.GetField("RulesRead")!.GetValue(state)!).Contains(conversation);
    }, $"{conversation} to be known as heard");

    private void Win(int areas)
    {
        bool isHeard = false;
        _game.Change(town =>
        {
            SampleTowns.MakeYoung(town, _game.Tables);
            town.AreasWon = areas;
        }, _ => isHeard = true);
        GameStage.Until(() => isHeard, "the won areas");
    }
}
