/*
 * Holds one data object under a name, with empty hooks that Model calls after storing and after
 * removing it.
 */
using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Base of classes that hold data under a name.</summary>
public class Proxy(string? proxyName, object? data) : Notifier, IProxy
{
    public static string NAME = "Proxy";

    /// <summary>
    /// A null name becomes the value that NAME has at that moment, and Model keeps one proxy for
    /// each name.
    /// </summary>
    protected string m_proxyName = proxyName ?? NAME;
    protected object? m_data = data;

    public Proxy() : this(NAME, null)
    {
    }

    public Proxy(string? proxyName) : this(proxyName, null)
    {
    }

    public virtual string ProxyName => m_proxyName;

    public virtual object? Data
    {
        get => m_data;
        set => m_data = value;
    }

    public virtual void OnRegister()
    {
    }

    public virtual void OnRemove()
    {
    }
}
