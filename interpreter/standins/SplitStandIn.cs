using System;
using System.Collections.Generic;

namespace Cinderhold.Interpreter;

/// <summary>Stands in for the enumerator of the parts of a span.</summary>
internal struct SplitStandIn<T> : IDisposable where T : IEquatable<T>
{
    private readonly List<Range> _parts = [];
    private int _index = -1;

    internal SplitStandIn(MemoryExtensions.SpanSplitEnumerator<T> parts)
    {
        foreach (var part in parts) _parts.Add(part);
    }

    public readonly Range Current => _parts[_index];

    public readonly SplitStandIn<T> GetEnumerator() => this;

    public bool MoveNext() => ++_index < _parts.Count;

    public readonly void Dispose()
    {
    }
}
