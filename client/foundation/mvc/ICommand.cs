namespace Ketch.Interfaces;

/// <summary>The reaction to a notification. A new object is created for each notification.</summary>
public interface ICommand
{
    void Execute(INotification notification);
}

public delegate ICommand CreateCommandDelegate();
