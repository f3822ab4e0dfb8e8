using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Drowsel.Util;
using ParticleEffect;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class FlightTests : IDisposable
{
    private readonly World _world = new();
    private readonly ParticleEffectManager _manager = ParticleEffectManager.instance;
    private readonly List<string> _told = [];

    public FlightTests()
    {
        _manager.RegisterAnimation(new EmitFlyToUIParticleAnimation());
        _manager.RegisterAnimation(new StraightFlyToUIParticleAnimation());
        _manager.RegisterAnimation(new CollectResourceParticleAnimation());
        _manager.RegisterAnimation(new GoUpAndFadeUIParticleAnimation());
    }

    public void Dispose()
    {
        BaseAnimationDriver.ClearAll();
        ParticleEffectManager.ResetStatic();
        SceneObjectPool2.ResetStatic();
        _world.Dispose();
    }

    private static List<SceneObject> Coins(int count) => Enumerable.Range(0, count).Select(i => new SceneObject($"coin{i}")).ToList();

    private BaseAnimationHandler? Emit(string style, List<SceneObject> coins, Dictionary<string, object>? parameters = null,
        Vector3 end = default) => _manager.Emit(style, coins, default, end, 1,
        coin => _told.Add(coin.Name), (data, all) => _told.Add($"{data} {all.Count}"), parameters, coin => _told.Add($"{coin.Name} starts"), data: "all");

    [Theory]
    [InlineData(5, -300, -150, 0, 150, 300)]
    [InlineData(4, -225, -75, 75, 225)]
    public void Coins_burst_out_in_a_row(int count, params int[] expected)
    {
        var coins = Coins(count);
        Emit("EmitFlyTo", coins, new() { ["spawnSpeed"] = 1e6f, ["stayDelay"] = "2" });
        _world.Step(40, 0.02f); // 0.7 seconds for the burst; then they wait
        Assert.Equal(expected, coins.Select(coin => (int)MathF.Round(coin.Transform.LocalPosition.X)));
        Assert.All(coins, coin => Assert.Equal(200, coin.Transform.LocalPosition.Y, 0.5f));
    }

    [Fact]
    public void A_stopped_flight_tells_all_that_an_ended_one_does_and_only_once()
    {
        var handler = Emit("UIStraightFlyTo", Coins(2))!;
        _world.Step(5);
        int finished = 0;
        handler.onHandlerFinish += _ => finished++;
        handler.Stop();
        handler.Stop();
        _world.Step(100);
        Assert.Equal(["coin0", "coin1", "all 2"], _told);
        Assert.Equal((1, false), (finished, handler.IsActive));
    }

    [Fact]
    public void A_pulse_that_plays_on_after_the_stop_leaves_the_coin_alone()
    {
        _manager.RegisterAnimation(new EmitFlyToPunchUIParticleAnimation());
        var coins = Coins(1);
        var counter = new SceneObject("counter").Transform;
        var parameters = new Dictionary<string, object>
        {
            ["isMultTargets"] = true,
            ["targetList"] = new List<Transform> { counter },
            ["endList"] = new List<Vector3> { default },
        };
        Emit("EmitFlyToPunchUI", coins, parameters)!.Stop();
        coins[0].Transform.SetParent(counter); // its next use
        _world.Step(150);
        Assert.Equal(counter, coins[0].Transform.Parent);
    }

    [Fact]
    public void A_style_that_nobody_knows_leaves_the_coins_where_they_are()
    {
        var coins = Coins(1);
        coins[0].Transform.Position = new Vector3(3, 4, 0);
        Assert.Null(Emit("Sideways", coins));
        Assert.Equal(new Vector3(3, 4, 0), coins[0].Transform.Position);
        Assert.Contains(_world.Errors, error => error.Contains("ParticleEffectStyle error: Sideways"));
    }

    [Fact]
    public void A_flight_follows_a_target_that_moves()
    {
        var coins = Coins(1);
        var target = new Vector3(100, 0, 0);
        ParticleEffectManager.RequestEndPosDelegate ask = () => target;
        Emit("EmitFlyTo", coins, new() { ["requestEndPos"] = ask });
        _world.Step(38);
        target = new Vector3(0, 500, 0);
        for (int i = 0; i < 50 && _told.Count == 0; i++) _world.Step();
        Assert.Equal(["coin0", "all 1"], _told);
        Assert.True(Vector3.Distance(target, coins[0].Transform.Position) < 60, $"{coins[0].Transform.Position}"); // within the last frame's step
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void What_a_load_brings_after_the_stop_does_not_fly()
    {
        var handler = new StraightFlyToUIParticleAnimation()
            .StartAnimation("Missing/Coin", 3, null, true, default, default, 1, null, (_, all) => _told.Add($"{all.Count}"), null, null, null);
        handler.Stop();
        _world.Step(20);
        Assert.Equal(["0"], _told);
        Assert.False(handler.IsActive);
    }

    [Fact]
    public void The_target_beats_at_each_arrival()
    {
        var target = new SceneObject("counter").Transform;
        var belonging = new List<BaseAnimationDriver>();
        var driver = new UIEndPosWithHeartbeatDriver(target, belongList: belonging);
        int beats = 0, starts = 0;
        driver.onStartScale += _ => beats++;
        driver.onStart += _ => starts++;
        driver.animationHandler = _manager.Emit("GoUpAndFade", Coins(3), default, new(0, 100, 0), 1,
            driver.OnStepComplete, driver.OnAllComplete, new() { ["spawnSpeed"] = 2 }, driver.OnStart);
        for (int i = 0; i < 53; i++) _world.Step();
        Assert.InRange(target.LocalScale.X, 1.01f, 1.2f);
        _world.Step(80);
        Assert.Equal((3, 1, 0), (beats, starts, belonging.Count));
        Assert.Equal(1, target.LocalScale.X, 0.001f);
    }

    [Fact]
    public void All_flights_stop_together()
    {
        foreach (int count in new[] { 1, 2 })
        {
            var driver = new BaseAnimationDriver();
            driver.animationHandler = _manager.Emit("UIStraightFlyTo", Coins(count), default, default, 1, driver.OnStepComplete, driver.OnAllComplete, null);
            driver.onAllComplete += (_, all) => _told.Add($"{all.Count}");
        }
        BaseAnimationDriver.ClearAll();
        Assert.Equal(["2", "1"], _told);
    }
}
