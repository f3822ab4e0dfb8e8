namespace Ketch.Interfaces;

/// <summary>Something that happened or is asked for: a name and, if wanted, a body and a type.</summary>
public interface INotification
{
    string Name { get; }
    object? Body { get; set; }
    string? Type { get; set; }

    /// <summary>Set by an observer to keep the notification from those behind it.</summary>
    bool Cancelled { get; set; }

    string ToString();

    /// <summary>Called when it has been delivered: nobody may keep it.</summary>
    void Dispose();
}
