using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Changes the color of a light with the time of day: morning, day, evening and night. The time follows the server's clock.
/// </summary>
public class WeatherDayAndNight : IWeather
{
    public static class State
    {
        public const int Day = 1, Night = 2;
    }

    /// <summary>Morning, day, evening, night.</summary>
    public const int stage_1 = 0, stage_2 = 1, stage_3 = 2, stage_4 = 3;

    private const int SecondsPerDay = 24 * 3600;
    private const float ForcedFadeSeconds = 2;

    private static readonly ShaderProperty _emissiveColor = "_EmissiveColor0";

    private Color emissiveColor0 = Color.White, emissiveColor1 = Color.White, emissiveColor2 = Color.White;
    private float deltaTime;

    public int currentState = State.Day;

    /// <summary>The duration of a cycle in seconds. 0 stands for a whole day; -1 keeps the first second of the cycle.</summary>
    public int stageTime = 1800;

    /// <summary>The last second of each stage within the cycle.</summary>
    public int morningEndTime = 375, dayEndTime = 1275, eveningEndTime = 1575, nightEndTime = 1800;

    private int currentStage;
    private Light? light;
    private readonly Color
        morningColor = new(0.894f, 0.917f, 1, 0), dayColor = new(1, 1, 1, 0),
        eveningColor = new(1, 0.847f, 0.713f, 0), nightColor = Color.FromHex(0xA2AEFF);

    // Whether the state was set manually, so that the clock is ignored.
    private bool _durative;
    private bool enable;

    /// <summary>Raised with the new <see cref="State"/> after each change.</summary>
    public event Action<int>? OnWeatherChange;

    public int weatherType => WeatherType.DayAndNight;

    public void Initialize() => CalculateTime(true);

    public void Update()
    {
        if (_durative) return;
        deltaTime += Time.DeltaTime;
        if (deltaTime < 1) return;
        deltaTime = 0;
        CalculateTime(false);
    }

    public void Dispose() => ApplicationFacade.instance.SendNotification("CloseDayAndNight");

    public void SetEnable(bool active)
    {
        enable = active;
        if (active) CalculateTime(true);
    }

    public void SetDefaultLight(Light? light) => this.light = light;

    /// <param name="durative">True to keep this state until <see cref="RefreshState"/> is called.</param>
    public void SetState(int state, int stage, bool durative)
    {
        currentState = state;
        _durative = durative;
        currentStage = stage;
        ForceRefresh();
    }

    /// <summary>Lets the state follow the clock again.</summary>
    public void RefreshState()
    {
        _durative = false;
        CalculateTime(true);
    }

    public void ForceRefresh()
    {
        RefreshLight(true);
        SendNotification();
    }

    public void SetEmissiveColor0(Color color) => emissiveColor0 = color;
    public void SetEmissiveColor1(Color color) => emissiveColor1 = color;
    public void SetEmissiveColor2(Color color) => emissiveColor2 = color;
    public void SetMaterialEmissive0(Material material) => material.SetColor(_emissiveColor, emissiveColor0);
    public void SetMaterialEmissive1(Material material) => material.SetColor(_emissiveColor, emissiveColor1);
    public void SetMaterialEmissive2(Material material) => material.SetColor(_emissiveColor, emissiveColor2);

    private void CalculateTime(bool force)
    {
        int second = (int)(ClientConfig.serverTime / 1000 % SecondsPerDay);
        RefreshStage(stageTime switch { 0 => second, -1 => 0, _ => second % stageTime }, force);
    }

    private void RefreshStage(int second, bool force)
    {
        int stage = second <= morningEndTime ? stage_1
            : second <= dayEndTime ? stage_2
            : second <= eveningEndTime ? stage_3
            : second <= nightEndTime ? stage_4 : stage_1;
        int state = stage is stage_3 or stage_4 ? State.Night : State.Day;
        if (force || stage != currentStage)
        {
            currentStage = stage;
            RefreshLight(force);
        }
        if (force || state != currentState)
        {
            currentState = state;
            SendNotification();
        }
    }

    private void RefreshLight(bool isForce)
    {
        if (light == null) return;
        // An earlier fade may take longer than this one and would then set its own color at its end.
        Tweens.Kill(light);
        if (!enable)
        {
            light.Color = dayColor;
            return;
        }
        var (color, seconds) = currentStage switch
        {
            stage_1 => (morningColor, 10),
            stage_2 => (dayColor, 5),
            stage_3 => (eveningColor, 5),
            stage_4 => (nightColor, 10),
            _ => (morningColor, 2),
        };
        light.TweenColor(color, isForce ? ForcedFadeSeconds : seconds);
    }

    private void SendNotification()
    {
        if (!enable) return;
        ApplicationFacade.instance.SendNotification("RefreshDayAndNightState");
        OnWeatherChange?.Invoke(currentState);
    }
}
