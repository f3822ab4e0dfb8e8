namespace Ketch.Interfaces;

/// <summary>Holds data under a name.</summary>
public interface IProxy
{
    string ProxyName { get; }
    object? Data { get; set; }
    void OnRegister();
    void OnRemove();
}
