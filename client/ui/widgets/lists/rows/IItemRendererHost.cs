namespace Cinderhold;

/// <summary>The interface of a list for its rows.</summary>
public interface IItemRendererHost
{
    /// <param name="asyncMode">True to update the layout in the next frame instead of now.</param>
    void Reposition(bool asyncMode);

    /// <param name="eventName">One of <see cref="ItemRendererEventNames"/>.</param>
    void OnItemEventRaised(IItemRenderer render, string eventName, object? param);

    /// <summary>Data that the screen provides to the rows.</summary>
    object? context { get; }
}
