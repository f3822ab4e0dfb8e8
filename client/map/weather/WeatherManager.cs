using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Updates the active weather effects. There is at most one of each type.</summary>
public class WeatherManager : Singleton<WeatherManager>
{
    private readonly Dictionary<int, IWeather> _weatherMap = [];
    private readonly List<IWeather> _weatherList = [];

    public static void ResetStatic() => Instance.Dispose();

    public void AddWeather(IWeather weather)
    {
        if (_weatherMap.TryAdd(weather.weatherType, weather)) _weatherList.Add(weather);
    }

    public IWeather? GetWeather(int weatherType) => _weatherMap.GetValueOrDefault(weatherType);

    public void RemoveWeather(int weatherType)
    {
        if (!_weatherMap.TryGetValue(weatherType, out var weather)) return;
        weather.Dispose();
        _weatherMap.Remove(weatherType);
        _weatherList.Remove(weather);
    }

    public void Update()
    {
        // The loop uses an index, since an effect may remove itself or another effect.
        for (int i = 0; i < _weatherList.Count; i++) _weatherList[i].Update();
    }

    public void Dispose()
    {
        _weatherMap.Clear();
        _weatherList.Clear();
    }
}
