namespace Ketch.Interfaces;

public delegate void NotificationDelegate(INotification notification);

/// <summary>A receiver of the notifications of one name.</summary>
public interface IObserver
{
    NotificationDelegate NotifyMethod { set; }

    /// <summary>The object that owns the method. The observer is found by it when it is removed.</summary>
    object NotifyContext { get; set; }

    void NotifyObserver(INotification notification);
    bool CompareNotifyContext(object obj);
}
