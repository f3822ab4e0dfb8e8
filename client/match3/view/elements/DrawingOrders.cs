using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the sorting order of a group of renderers and keeps their order relative to each other.</summary>
internal sealed class DrawingOrders
{
    private readonly List<(Renderer Part, int Offset)> _parts = [];

    /// <param name="from">The current sorting order of the group.</param>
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
