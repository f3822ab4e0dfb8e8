using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;
using ZMatch3;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests a player who clicks and drags at random, resizes the window, and leaves during a cascade.</summary>
public sealed class BadLuckTests : IDisposable
{
    private readonly World _world = new();
    private readonly Match3Rules _rules = new();
    private readonly (int, int) _size = (Screen.Width, Screen.Height);
    private readonly InputFrame _hand = new();
    private readonly Random _luck = new(5);

    public void Dispose()
    {
        _rules.Dispose();
        _world.Dispose();
        Input.Reset();
        Screen.SetSize(_size.Item1, _size.Item2);
    }

    [Fact]
    public void Nothing_breaks_and_nothing_is_left_over()
    {
        Screen.SetSize(1080, 1920);
        var match = BattleStage.Build();
        int before = 0;
        for (int battle = 0; battle < 12; battle++)
        {
            match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [Level()], Seed = battle + 1 });
            Step(100);
            int frames = _luck.Next(50, 400);
            for (int i = 0; i < frames; i++) Fidget(i);
            match.ExitGame(releaseCache: false);
            _hand.PointerDown = false;
            Step(300);
            // The pools keep objects of the first battles, which the next ones use again.
            int left = Cinderhold.Engine.Scenes.FindAll<Transform>(includeInactive: true).Count;
            if (battle == 5) before = left;
            if (battle > 5) Assert.InRange(left, 0, before + 40);
            Assert.Equal(0, Tweens.Count);
        }
        BattleStage.Close(match);
        Assert.Empty(_world.Errors);
    }

    private void Fidget(int frame)
    {
        if (frame % 97 == 96) Screen.SetSize(_luck.Next(300, 2000), _luck.Next(300, 2000));
        if (_luck.Next(4) == 0) _hand.PointerDown = !_hand.PointerDown;
        _hand.Pointer = new Vector2(_luck.Next(Screen.Width), _luck.Next(Screen.Height));
        // From time to time a valid move is made, so that pieces keep moving.
        if (_luck.Next(20) == 0 && ZEraseManager.Instance.eraseController is { isWaitingForInput: true } battle
            && new ZBotAI(battle.eraseFlow).GetMove() is { } move)
            battle.Swap(move.CoFrom, move.CoTo);
        Step();
    }

    private void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Input.Feed(_hand);
            _world.Step(1, 1 / 60f);
        }
    }

    private static ZEraseMapData Level()
    {
        var level = Boards.Level("????????/????????/????????/????????/????????/????????/????????/????????", "abcd");
        level.limit = 60;
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_A", count = 999 });
        return level;
    }
}
