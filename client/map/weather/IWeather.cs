namespace Cinderhold;

/// <summary>Something in the air over the map.</summary>
public interface IWeather
{
    int weatherType { get; }
    void Initialize();
    void Update();
    void Dispose();
}
