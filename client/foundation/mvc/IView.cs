/*
 * Declares the delivery of notifications by name together with the store of mediators. An observer
 * is removed by its context object rather than by itself, and two flags of a mediator are switched
 * through its name.
 */
namespace Ketch.Interfaces;

/// <summary>Delivers notifications to their observers and keeps the mediators.</summary>
public interface IView
{
    void RegisterObserver(string notificationName, IObserver observer);
    void RemoveObserver(string notificationName, object notifyContext);
    void NotifyObservers(INotification notification);
    void Update();
    void RegisterMediator(IMediator mediator);
    IMediator? RetrieveMediator(string mediatorName);
    IMediator? RemoveMediator(string mediatorName);
    bool HasMediator(string mediatorName);
    void UpdateMediatorActive(string mediatorName, bool isActive);
    void UpdateMediatorDontRecycleOnce(string mediatorName, bool isRecycleOnce);
}
