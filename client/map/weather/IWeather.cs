namespace Cinderhold;

/// <summary>A weather effect on the map.</summary>
public interface IWeather
{
    int weatherType { get; }
    void Initialize();
    void Update();
    void Dispose();
}
