using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of all lists whose rows are <see cref="IItemRenderer"/>s.</summary>
public abstract class AbstractListComponent : Component, IItemRendererHost
{
    public abstract void Reposition(bool asyncMode);
    public abstract void OnItemEventRaised(IItemRenderer render, string eventName, object? param);
    public abstract object? context { get; set; }

    /// <summary>A list nested in this one has taken an event for itself.</summary>
    public virtual void OnItemEventMasked(string eventName) { }
}
