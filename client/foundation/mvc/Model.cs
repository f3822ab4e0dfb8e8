using System;
using System.Collections.Generic;
using System.Threading;
using Cinderhold.Engine;
using Ketch.Interfaces;

namespace Ketch.Core;

/// <summary>Stores the proxies by name. They survive a restart of the scripts.</summary>
public class Model : IModel
{
    private static volatile IModel? m_instance;
    private static readonly Lock m_staticSyncRoot = new();

    private readonly Dictionary<string, IProxy> m_proxyMap = [];
    private readonly Lock m_syncRoot = new();

    protected Model() => InitializeModel();

    public static IModel Instance
    {
        get
        {
            if (m_instance == null)
                lock (m_staticSyncRoot) m_instance ??= new Model();
            return m_instance;
        }
    }

    /// <summary>Registers a proxy, which replaces an earlier one of the same name without telling it.</summary>
    public virtual void RegisterProxy(IProxy proxy)
    {
        lock (m_syncRoot) m_proxyMap[proxy.ProxyName] = proxy;

        try
        {
            proxy.OnRegister();
        }
        catch (Exception failure)
        {
            Log.Error($"{proxy.ProxyName}.OnRegister() exception:{failure.Message} {failure.StackTrace}");
            throw;
        }
    }

    public virtual IProxy? RetrieveProxy(string proxyName)
    {
        lock (m_syncRoot) return m_proxyMap.GetValueOrDefault(proxyName);
    }

    public virtual bool HasProxy(string proxyName)
    {
        lock (m_syncRoot) return m_proxyMap.ContainsKey(proxyName);
    }

    public virtual IProxy? RemoveProxy(string proxyName)
    {
        IProxy? proxy;
        lock (m_syncRoot)
        {
            proxy = RetrieveProxy(proxyName);
            m_proxyMap.Remove(proxyName);
        }

        proxy?.OnRemove();
        return proxy;
    }

    /// <summary>Derived models can add their own initialization here.</summary>
    protected virtual void InitializeModel()
    {
    }
}
