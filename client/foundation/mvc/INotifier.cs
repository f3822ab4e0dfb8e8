namespace Ketch.Interfaces;

/// <summary>Whoever can send notifications.</summary>
public interface INotifier
{
    void SendNotification(string notificationName);
    void SendNotification(string notificationName, object? body);
    void SendNotification(string notificationName, object? body, string? type);
}
