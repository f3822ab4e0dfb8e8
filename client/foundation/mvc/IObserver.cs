namespace Ketch.Interfaces;

public delegate void NotificationDelegate(INotification notification);

/// <summary>Somebody who hears the notifications of one name.</summary>
public interface IObserver
{
    NotificationDelegate NotifyMethod { set; }

    /// <summary>The owner of the method, by which the observer is found again.</summary>
    object NotifyContext { get; set; }

    void NotifyObserver(INotification notification);
    bool CompareNotifyContext(object obj);
}
