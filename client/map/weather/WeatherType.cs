namespace Cinderhold;

/// <summary>The kinds of weather effect.</summary>
public static class WeatherType
{
    public const int DayAndNight = 1;
}
