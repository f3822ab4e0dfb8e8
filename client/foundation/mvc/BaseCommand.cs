using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Base of the commands.</summary>
public class BaseCommand : Notifier, ICommand
{
    public virtual void Execute(INotification notification)
    {
    }
}
