using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Base of a command with its own factory method: <c>RegisterCommand(name, Greet.CreateCommand)</c>.</summary>
public class SimpleCommand<T> : Notifier, ICommand where T : ICommand, new()
{
    public static ICommand CreateCommand() => new T();

    public virtual void Execute(INotification notification)
    {
    }
}
