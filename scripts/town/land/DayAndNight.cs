using Cinderhold;
using Cinderhold.Engine;

/// <summary>Sets the map's light to the time of day on the service's clock.</summary>
public static class DayAndNight
{
    public static void Begin()
    {
        var weather = (WeatherDayAndNight)WeatherFactory.Create(WeatherType.DayAndNight)!;
        WeatherManager.Instance.AddWeather(weather);
        weather.SetDefaultLight(Light.Current);
        weather.Initialize();
        weather.SetEnable(true);
    }
}
