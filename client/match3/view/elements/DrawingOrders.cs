using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Parts of a view that keep their places among each other, wherever the whole stands in the drawing order.</summary>
internal sealed class DrawingOrders
{
    private readonly List<(Renderer Part, int Offset)> _parts = [];

    /// <param name="from">Where the whole stands now.</param>
    public void Measure(IEnumerable<Renderer> parts, int from)
    {
        _parts.Clear();
        foreach (var part in parts) _parts.Add((part, part.SortingOrder - from));
    }

    public int Order
    {
        get => _parts.Count > 0 ? _parts[0].Part.SortingOrder - _parts[0].Offset : 0;
        set
        {
            foreach (var (part, offset) in _parts)
                if (part != null)
                    part.SortingOrder = value + offset;
        }
    }
}
