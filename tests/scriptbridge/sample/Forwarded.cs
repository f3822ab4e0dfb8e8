using Ketch.Interfaces;
using Ketch.Patterns;

/// <summary>Counts how often it is called, by native code or by scripts.</summary>
public class Counter : BaseCommand
{
    public int Count;

    public override void Execute(INotification notification) => Count++;


    /// <summary>The same calls as native code makes, made here.</summary>
    public static void Call(BaseCommand command, INotification notification, int times)
    {
        for (int i = 0; i < times; i++) command.Execute(notification);
    }
}
