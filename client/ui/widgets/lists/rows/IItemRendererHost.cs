namespace Cinderhold;

/// <summary>A list, as its rows see it.</summary>
public interface IItemRendererHost
{
    /// <param name="asyncMode">Lays the rows out in the next frame instead of now.</param>
    void Reposition(bool asyncMode);

    /// <param name="eventName">One of <see cref="ItemRendererEventNames"/>.</param>
    void OnItemEventRaised(IItemRenderer render, string eventName, object? param);

    /// <summary>Whatever the screen attached to the list for its rows.</summary>
    object? context { get; }
}
