using System;

namespace Cinderhold.Engine;

/// <summary>One kind of value for all vertices of a mesh, such as positions or colors. Only changed streams are uploaded again.</summary>
public sealed class MeshStream<T> where T : unmanaged
{
    private T[] _items = [];

    public int Count { get; private set; }

    /// <summary>Changes with every change of the values.</summary>
    public int Version { get; private set; }

    public ReadOnlySpan<T> Items => _items.AsSpan(0, Count);

    public void Set(ReadOnlySpan<T> items)
    {
        items.CopyTo(Begin(items.Length));
    }

    /// <summary>Returns room for the given number of values, to be written in place.</summary>
    public Span<T> Begin(int count)
    {
        if (_items.Length < count) _items = new T[Math.Max(count, _items.Length * 2)];
        Count = count;
        Version++;
        return _items.AsSpan(0, count);
    }
}
