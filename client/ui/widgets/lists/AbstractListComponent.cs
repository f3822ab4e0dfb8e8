using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of all lists whose rows are <see cref="IItemRenderer"/>s.</summary>
public abstract class AbstractListComponent : Component, IItemRendererHost
{
    public abstract void Reposition(bool asyncMode);
    public abstract void OnItemEventRaised(IItemRenderer render, string eventName, object? param);
    public abstract object? context { get; set; }

    /// <summary>Called when a nested list has handled an event itself.</summary>
    public virtual void OnItemEventMasked(string eventName) { }
}
