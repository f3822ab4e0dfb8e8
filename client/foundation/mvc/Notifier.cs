/*
 * Forwards the forms of SendNotification to the facade, through a cast because IFacade doesn't
 * declare them. The facade object must therefore implement INotifier too, or the cast throws.
 */
using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Base of classes that send notifications.</summary>
public class Notifier : INotifier
{
    protected virtual IFacade Facade => Patterns.Facade.Instance;

    public virtual void SendNotification(string notificationName) => ((INotifier)Facade).SendNotification(notificationName);

    public virtual void SendNotification(string notificationName, object? body) =>
        ((INotifier)Facade).SendNotification(notificationName, body);

    public virtual void SendNotification(string notificationName, object? body, string? type) =>
        ((INotifier)Facade).SendNotification(notificationName, body, type);
}
