using System;

namespace Cinderhold.Engine;

/// <summary>One kind of value for each vertex of a mesh. Each is sent to the device alone, when it alone changed.</summary>
public sealed class MeshStream<T> where T : unmanaged
{
    private T[] _items = [];

    public int Count { get; private set; }

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }

    public ReadOnlySpan<T> Items => _items.AsSpan(0, Count);

    public void Set(ReadOnlySpan<T> items)
    {
        items.CopyTo(Begin(items.Length));
    }

    /// <summary>Room for so many values, to be written in place.</summary>
    public Span<T> Begin(int count)
    {
        if (_items.Length < count) _items = new T[Math.Max(count, _items.Length * 2)];
        Count = count;
        Version++;
        return _items.AsSpan(0, count);
    }
}
