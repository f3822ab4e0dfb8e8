namespace Cinderhold;

/// <summary>Creates weather effects by their <see cref="WeatherType"/>.</summary>
public static class WeatherFactory
{
    public static IWeather? Create(int weatherType) => weatherType == WeatherType.DayAndNight ? new WeatherDayAndNight() : null;
}
