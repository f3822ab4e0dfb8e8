namespace Ketch.Interfaces;

/// <summary>What is done when a notification arrives; made anew for each.</summary>
public interface ICommand
{
    void Execute(INotification notification);
}

public delegate ICommand CreateCommandDelegate();
