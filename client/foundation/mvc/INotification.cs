namespace Ketch.Interfaces;

/// <summary>A notification with a name and an optional body and type.</summary>
public interface INotification
{
    string Name { get; }
    object? Body { get; set; }
    string? Type { get; set; }

    /// <summary>An observer can set this to true to keep the remaining observers from being called.</summary>
    bool Cancelled { get; set; }

    string ToString();

    /// <summary>Called after the delivery. Nobody may keep the notification.</summary>
    void Dispose();
}
