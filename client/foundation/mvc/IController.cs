namespace Ketch.Interfaces;

/// <summary>Knows which command answers which notification.</summary>
public interface IController
{
    void RegisterCommand(string notificationName, CreateCommandDelegate factory);
    void ExecuteCommand(INotification notification);
    void RemoveCommand(string notificationName);
    bool HasCommand(string notificationName);
}
