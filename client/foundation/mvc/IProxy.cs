namespace Ketch.Interfaces;

/// <summary>Data that is stored under a name.</summary>
public interface IProxy
{
    string ProxyName { get; }
    object? Data { get; set; }
    void OnRegister();
    void OnRemove();
}
