/*
 * Stands between callers and the facade that does the work. Single creates the one Facade object
 * on first use, and its m_impl holds the installed facade, which ApplicationFacade.instance sets
 * when it creates its object. Each method reads implement anew, so a caller that keeps Instance
 * reaches a facade installed later. If none is installed by the first call, a DefaultFacadeImpl
 * takes the place until another is set.
 */
using System.Threading;
using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Passes every call to the installed facade, so that callers do not depend on its class.</summary>
public class Facade : IFacade, INotifier
{
    private static volatile Facade? m_instance;
    private static readonly Lock m_staticSyncRoot = new();

    /// <summary>
    /// Null until a facade is installed or implement is first read, and again after ResetStatic.
    /// </summary>
    private IFacade? m_impl;

    protected Facade()
    {
    }

    public static IFacade Instance => Single;

    /// <summary>The installed facade; without one, a plain <see cref="DefaultFacadeImpl"/>.</summary>
    public static IFacade implement
    {
        get => Single.m_impl ??= new DefaultFacadeImpl();
        // Setting null does not turn forwarding off: the next read creates a DefaultFacadeImpl.
        set => Single.m_impl = value;
    }

    public static void ResetStatic()
    {
        lock (m_staticSyncRoot)
        {
            // Without an instance there is nothing to clear. Otherwise the installed facade is
            // dropped too, so the next use starts with a new Facade object and needs a new
            // installation to avoid the default.
            if (m_instance == null) return;
            m_instance.m_impl = null;
            m_instance = null;
        }
    }

    private static Facade Single
    {
        get
        {
            // The field is read once into a local, since ResetStatic on another thread could set
            // it to null between a check and the return.
            if (m_instance is { } made) return made;
            lock (m_staticSyncRoot) return m_instance ??= new Facade();
        }
    }

    /// <summary>
    /// Notifications are sent through INotifier, so an installed facade must implement it besides
    /// IFacade, or the cast throws. DefaultFacadeImpl and the classes derived from it do.
    /// </summary>
    private static INotifier Notifier => (INotifier)implement;

    public virtual void RegisterProxy(IProxy proxy) => implement.RegisterProxy(proxy);
    public virtual IProxy? RetrieveProxy(string proxyName) => implement.RetrieveProxy(proxyName);
    public virtual IProxy? RemoveProxy(string proxyName) => implement.RemoveProxy(proxyName);
    public virtual bool HasProxy(string proxyName) => implement.HasProxy(proxyName);

    public virtual void RegisterCommand(string notificationName, CreateCommandDelegate factory) =>
        implement.RegisterCommand(notificationName, factory);

    public virtual void RemoveCommand(string notificationName) => implement.RemoveCommand(notificationName);
    public virtual bool HasCommand(string notificationName) => implement.HasCommand(notificationName);

    public virtual void RegisterMediator(IMediator mediator) => implement.RegisterMediator(mediator);
    public virtual IMediator? RetrieveMediator(string mediatorName) => implement.RetrieveMediator(mediatorName);
    public virtual IMediator? RemoveMediator(string mediatorName) => implement.RemoveMediator(mediatorName);
    public virtual bool HasMediator(string mediatorName) => implement.HasMediator(mediatorName);

    public virtual void NotifyObservers(INotification notification) => implement.NotifyObservers(notification);
    public virtual void Update() => implement.Update();

    public virtual void SendNotification(string notificationName) => Notifier.SendNotification(notificationName);

    public virtual void SendNotification(string notificationName, object? body) =>
        Notifier.SendNotification(notificationName, body);

    public virtual void SendNotification(string notificationName, object? body, string? type) =>
        Notifier.SendNotification(notificationName, body, type);
}
