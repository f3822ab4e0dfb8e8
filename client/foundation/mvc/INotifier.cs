namespace Ketch.Interfaces;

/// <summary>An object that can send notifications.</summary>
public interface INotifier
{
    void SendNotification(string notificationName);
    void SendNotification(string notificationName, object? body);
    void SendNotification(string notificationName, object? body, string? type);
}
