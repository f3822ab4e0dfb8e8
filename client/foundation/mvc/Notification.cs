/*
 * Carries a name, a body and a type to the observers, along with the flag that stops the delivery.
 */
using Ketch.Interfaces;

namespace Ketch.Patterns;

public class Notification(string name, object? body = null, string? type = null) : INotification
{
    private string m_name = name;
    private object? m_body = body;
    private string? m_type = type;
    private bool m_cancelled;

    public virtual string Name
    {
        get => m_name;
        protected set => m_name = value;
    }

    public virtual object? Body
    {
        get => m_body;
        set => m_body = value;
    }

    public virtual string? Type
    {
        get => m_type;
        set => m_type = value;
    }

    public virtual bool Cancelled
    {
        get => m_cancelled;
        set => m_cancelled = value;
    }

    /// <summary>
    /// Clears the body and leaves the name and type. View calls this after delivery, so an observer
    /// that needs the body later must take it out during its call.
    /// </summary>
    public virtual void Dispose() => Body = null;

    public override string ToString() => $"Notification Name: {Name}\nBody:{Body ?? "null"}\nType:{Type ?? "null"}";
}
