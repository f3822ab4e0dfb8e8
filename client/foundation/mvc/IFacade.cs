/*
 * Puts the operations of IModel, IController and IView behind one interface with the same
 * signatures. It leaves out the registration of observers and the switches for a mediator's flags,
 * which IView declares.
 */
namespace Ketch.Interfaces;

/// <summary>A single access point for proxies, commands, mediators and notifications.</summary>
public interface IFacade
{
    void RegisterProxy(IProxy proxy);
    IProxy? RetrieveProxy(string proxyName);
    IProxy? RemoveProxy(string proxyName);
    bool HasProxy(string proxyName);
    void RegisterCommand(string notificationName, CreateCommandDelegate factory);
    void RemoveCommand(string notificationName);
    bool HasCommand(string notificationName);
    void RegisterMediator(IMediator mediator);
    IMediator? RetrieveMediator(string mediatorName);
    IMediator? RemoveMediator(string mediatorName);
    bool HasMediator(string mediatorName);
    void NotifyObservers(INotification notification);
    void Update();
}
