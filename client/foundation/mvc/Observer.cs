/*
 * Pairs a delegate to call with a context object, by which View finds the observer again when it
 * is to be removed.
 */
using System.Threading;
using Ketch.Interfaces;

namespace Ketch.Patterns;

public class Observer(NotificationDelegate notifyMethod, object notifyContext) : IObserver
{
    private NotificationDelegate m_notifyMethod = notifyMethod;
    private object m_notifyContext = notifyContext;
    private readonly Lock m_syncRoot = new();

    public virtual NotificationDelegate NotifyMethod
    {
        get => m_notifyMethod;
        set => m_notifyMethod = value;
    }

    public virtual object NotifyContext
    {
        get => m_notifyContext;
        set => m_notifyContext = value;
    }

    public virtual void NotifyObserver(INotification notification) => NotifyMethod(notification);

    public virtual bool CompareNotifyContext(object obj)
    {
        // Compares with Equals, not by reference, so a context whose type overrides Equals also
        // matches an equal object.
        lock (m_syncRoot) return NotifyContext.Equals(obj);
    }
}
