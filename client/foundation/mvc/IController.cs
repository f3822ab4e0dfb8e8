/*
 * Maps a notification's name to a factory, so that registration needs no command object until a
 * notification is executed.
 */
namespace Ketch.Interfaces;

/// <summary>Maps notifications to commands.</summary>
public interface IController
{
    void RegisterCommand(string notificationName, CreateCommandDelegate factory);
    void ExecuteCommand(INotification notification);
    void RemoveCommand(string notificationName);
    bool HasCommand(string notificationName);
}
