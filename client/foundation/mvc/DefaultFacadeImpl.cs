/*
 * Gives one entry point to three parts: proxy calls go to the model, command calls to the
 * controller, and mediators, observers and Update to the view. The constructor fills the three
 * fields through virtual methods, with the shared instances as defaults. A notification passes
 * from SendNotification to NotifyObservers and on to the view, which also reaches the commands,
 * because the controller registers itself there as an observer.
 */
using Ketch.Core;
using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>A facade for the game's model, controller and view.</summary>
public class DefaultFacadeImpl : IFacade, INotifier
{
    /// <summary>
    /// The constructor must leave this field and the next two set. The calls below do not check
    /// them, so an override that leaves one null makes them throw.
    /// </summary>
    protected IController? m_controller;
    protected IModel? m_model;
    protected IView? m_view;

    public DefaultFacadeImpl() => InitializeFacade();

    public virtual void RegisterProxy(IProxy proxy) => m_model!.RegisterProxy(proxy);
    public virtual IProxy? RetrieveProxy(string proxyName) => m_model!.RetrieveProxy(proxyName);
    public virtual IProxy? RemoveProxy(string proxyName) => m_model!.RemoveProxy(proxyName);
    public virtual bool HasProxy(string proxyName) => m_model!.HasProxy(proxyName);

    public virtual void RegisterCommand(string notificationName, CreateCommandDelegate factory) =>
        m_controller!.RegisterCommand(notificationName, factory);

    public virtual void RemoveCommand(string notificationName) => m_controller!.RemoveCommand(notificationName);
    public virtual bool HasCommand(string notificationName) => m_controller!.HasCommand(notificationName);

    public virtual void RegisterMediator(IMediator mediator) => m_view!.RegisterMediator(mediator);
    public virtual IMediator? RetrieveMediator(string mediatorName) => m_view!.RetrieveMediator(mediatorName);
    public virtual IMediator? RemoveMediator(string mediatorName) => m_view!.RemoveMediator(mediatorName);
    public virtual bool HasMediator(string mediatorName) => m_view!.HasMediator(mediatorName);

    /// <summary>Called for every notification that is sent.</summary>
    public virtual void NotifyObservers(INotification notification) => m_view!.NotifyObservers(notification);

    public void Update() => m_view!.Update();

    /// <summary>
    /// The short forms end in the one with three parameters, so overriding that one changes how all
    /// three create a notification.
    /// </summary>
    public virtual void SendNotification(string notificationName) => SendNotification(notificationName, null, null);

    public virtual void SendNotification(string notificationName, object? body) =>
        SendNotification(notificationName, body, null);

    /// <summary>
    /// Sending through the virtual NotifyObservers lets a derived class step in before delivery, as
    /// ApplicationFacade does to hold notifications back.
    /// </summary>
    public virtual void SendNotification(string notificationName, object? body, string? type) =>
        NotifyObservers(new Notification(notificationName, body, type));

    protected virtual void InitializeFacade()
    {
        // The Controller constructor reads View.Instance, so the shared view can already be in use
        // before InitializeView stores it here.
        InitializeModel();
        InitializeController();
        InitializeView();
    }

    // A derived facade may already have set another one.
    protected virtual void InitializeController() => m_controller ??= Controller.Instance;
    protected virtual void InitializeModel() => m_model ??= Model.Instance;
    protected virtual void InitializeView() => m_view ??= View.Instance;
}
