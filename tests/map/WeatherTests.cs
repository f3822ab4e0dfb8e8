using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Map;

public sealed class WeatherTests : IDisposable
{
    private const long Noon = 12 * 3600;

    private readonly World _world = new();
    private readonly Light _light = new SceneObject("light").AddComponent<Light>();
    private readonly WeatherDayAndNight _weather = (WeatherDayAndNight)WeatherFactory.Create(WeatherType.DayAndNight)!;
    private readonly List<int> _states = [];

    public WeatherTests()
    {
        _weather.SetDefaultLight(_light);
        _weather.OnWeatherChange += _states.Add;
    }

    public void Dispose()
    {
        ClientConfig.serverBaseTime = 0;
        _world.Dispose();
    }

    [Theory]
    [InlineData(1800, 0, 1, 0.917f)]
    [InlineData(1800, 376, 1, 1)]
    [InlineData(1800, 1276, 2, 0.847f)] // the evening counts as night
    [InlineData(1800, 1576, 2, 174 / 255f)]
    [InlineData(-1, 1576, 1, 0.917f)]
    [InlineData(0, 1576, 1, 0.917f)] // a whole day: noon is past the night's end
    public void The_clock_gives_state_and_light(int stageTime, int second, int state, float green)
    {
        _weather.stageTime = stageTime;
        SetClock(second);
        _weather.SetEnable(true);
        _world.Step(21, 0.1f);
        Assert.Equal([state], _states);
        Assert.Equal(green, _light.Color.G, 0.001);
    }

    [Fact]
    public void A_state_set_by_hand_stays_and_outlasts_the_slow_fade_before_it()
    {
        SetClock(1000);
        _weather.SetEnable(true);
        SetClock(1600);
        Run(2);
        _weather.SetState(WeatherDayAndNight.State.Day, WeatherDayAndNight.stage_2, true);
        Run(12);
        Assert.Equal([1, 2, 1], _states);
        Assert.Equal(1, _light.Color.G);
    }

    [Fact]
    public void Water_keeps_the_sign_of_its_offset()
    {
        var lake = new SceneObject("lake").AddComponent<MeshRenderer>();
        lake.SharedMaterial = new Material("Engine/Sprite");
        lake.AddComponent<Water>().foamSpeed = new Vector2(-1.5f, 0);
        _world.Step(4, 0.2f);
        Assert.True(Vector4.Distance(new Vector4(1, 1, -0.2f, 0), lake.SharedMaterial.GetVector("_FoamTex_ST")) < 1e-4f);
    }

    private static void SetClock(int second) => ClientConfig.serverBaseTime += (Noon + second) * 1000 + 100 - ClientConfig.serverTime;

    private void Run(int seconds)
    {
        for (int i = 0; i < seconds * 10; i++)
        {
            _world.Step(1, 0.1f);
            _weather.Update();
        }
    }
}
