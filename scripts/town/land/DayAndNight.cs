using Cinderhold;
using Cinderhold.Engine;

/// <summary>Lets the map's light follow the service's clock.</summary>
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
