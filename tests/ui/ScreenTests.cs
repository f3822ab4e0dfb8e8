/*
 * Checks windows with the Escape key, the changes between game states, and the toast that shows
 * notices. The constructor ties frames to the game: a RunTimer forwards its updates to
 * GameMain.OnUpdateEvent, and then UpdateFacade and States begin. Tests step _world to let time
 * pass, while callbacks and the Place states write what happened into _told, whose order is
 * compared.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

/// <summary>Tests the scripts' windows, their states and the Escape key.</summary>
public sealed class ScreenTests : IDisposable
{
    private readonly World _world = new();
    private readonly MatchManager _match = BattleStage.Build();
    private readonly List<string> _told = [];

    public ScreenTests()
    {
        new SceneObject("frames").AddComponent<RunTimer>().OnUpdate += static () => GameMain.OnUpdateEvent?.Invoke();
        UpdateFacade.Begin();
        States.Begin();
    }

    /// <summary>
    /// States are left and the match is closed while the world still exists. Static state is
    /// cleared next, so that it does not reach the following test, and the world goes last.
    /// </summary>
    public void Dispose()
    {
        States.LeaveAll();
        BattleStage.Close(_match);
        foreach (var reset in (Action[])[RunTimer.ResetStatic, GameMain.ResetStatic, PopupFacade.ResetStatic, ResourceReleaseFacade.ResetStatic]) reset();
        ApplicationFacade.ResetStatic();
        Ketch.Core.View.ResetStatic();
        _world.Dispose();
    }

    [Fact]
    public void A_hundred_clicks_open_a_window_once_and_Escape_closes_from_the_top()
    {
        EscapeKey.Add(() => Tell("menu"));
        for (int i = 0; i < 100; i++) Window.Open(() => new PlainWindow(() => Tell("window")));
        Assert.Equal(1, PopupFacade.instance!.GetPopupCount());
        Question.Ask("", "", () => Tell("yes"), () => Tell("no"));
        // Three presses for three things: the question answers no, then the window closes, then
        // the handler that was added first gets its turn.
        for (int i = 0; i < 3; i++)
        {
            _world.Step(20);
            EscapeKey.Press();
        }
        Assert.Equal(["no", "window", "menu"], _told);
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_battle_returns_to_its_state_and_nothing_else_begins_meanwhile()
    {
        var town = new Place(StateKind.Town, _told) { Flies = true };
        States.Go(town);
        Assert.False(States.Go(new Place(StateKind.World, _told)));
        MapFoot.Plug(FootTab.Chat, () => Tell("chat"));
        MapFoot.Choose(FootTab.Chat);
        town.Flies = false;
        // The town is no longer busy, yet a second state of the same kind is refused; once the
        // battle covers the town, a Road is refused as well.
        Assert.False(States.Go(new Place(StateKind.Town, _told)));
        Assert.True(States.Go(new Place(StateKind.Battle, _told)));
        Assert.False(States.Go(new Place(StateKind.Road, _told)));
        _world.Step(); // the tab that was clicked in the flight does not open
        // Return leaves the battle and uncovers the same town object instead of entering it anew,
        // so the town's Enter is told just once.
        States.Return();
        States.Go(new Place(StateKind.World, _told));
        Assert.Equal("Town from , Town covered, Battle from Town, Battle to Town, Town uncovered, Town to World, World from Town",
            string.Join(", ", _told));
    }

    [Theory]
    [InlineData("ShowNotice")]
    [InlineData("MSG_LOG_UIMSG")]
    [InlineData("CHAT_NET_STATUSERROR")]
    public void The_toast_shows_the_notices_of_the_client_and_goes(string message)
    {
        MessageDispatcher.Send(message, "Hold the gate");
        Assert.Contains(Cinderhold.Engine.Scenes.FindAll<Label>(), label => label.text == "Hold the gate");
        _world.Step(200);
        Assert.DoesNotContain(Cinderhold.Engine.Scenes.FindAll<Label>(), label => label.text == "Hold the gate");
    }

    /// <summary>
    /// Returns true so that the same call fits callbacks that must give a bool; where an Action is
    /// wanted, the result is dropped.
    /// </summary>
    private bool Tell(string what)
    {
        _told.Add(what);
        return true;
    }

    private sealed class PlainWindow : Window
    {
        public PlainWindow(Action closed) : base("UI/Town/AreaWindow") => UntilClosed(closed);
    }

    private sealed class Place(StateKind kind, List<string> told) : GameState(kind, null)
    {
        public bool Flies;

        public override bool IsBusy => Flies;

        public override void Enter(GameState? previous) => told.Add($"{Kind} from {previous?.Kind}");
        public override void Leave(GameState? next) => told.Add($"{Kind} to {next?.Kind}");
        public override void Cover() => told.Add($"{Kind} covered");
        public override void Uncover() => told.Add($"{Kind} uncovered");
    }
}
