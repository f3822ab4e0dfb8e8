using System;
using System.Collections.Generic;

namespace Cinderhold;

public interface IMinHeapElement
{
    /// <summary>Below 0 when this element comes before <paramref name="other"/>, 0 when neither does.</summary>
    int Compare(IMinHeapElement other);
}

/// <summary>A binary heap with the least element on top.</summary>
public class ZMinHeap<T> where T : class, IMinHeapElement
{
    // The elements are wrapped in a struct, since arrays of classes check the type at every write, and a timeline moves hundreds of
    // elements.
    private readonly List<Slot> _list = [];

    public int Count => _list.Count;

    public void Push(T element)
    {
        _list.Add(new Slot(element));
        HeapifyUp(_list.Count - 1);
    }

    public T? Pop()
    {
        if (_list.Count == 0) return null;

        var least = _list[0];
        var last = _list.Count - 1;
        _list[0] = _list[last];
        _list.RemoveAt(last);
        HeapifyDown(0);
        return least.Element;
    }

    public T? GetMin() => _list.Count == 0 ? null : _list[0].Element;

    /// <summary>Calls <paramref name="action"/> for every element, in no useful order; it must not change the heap.</summary>
    public void Traverse(Action<T> action)
    {
        foreach (var slot in _list) action(slot.Element);
    }

    public void HeapifyUp(int slot)
    {
        for (var parent = GetParent(slot); parent >= 0 && _list[slot].Element.Compare(_list[parent].Element) < 0; parent = GetParent(slot))
        {
            (_list[slot], _list[parent]) = (_list[parent], _list[slot]);
            slot = parent;
        }
    }

    public void HeapifyDown(int slot)
    {
        while (true)
        {
            int smallest = slot, left = GetLeft(slot), right = GetRight(slot);
            if (left < _list.Count && _list[left].Element.Compare(_list[smallest].Element) < 0) smallest = left;
            if (right < _list.Count && _list[right].Element.Compare(_list[smallest].Element) < 0) smallest = right;
            if (smallest == slot) return;

            (_list[slot], _list[smallest]) = (_list[smallest], _list[slot]);
            slot = smallest;
        }
    }

    public int GetParent(int slot) => slot <= 0 ? -1 : (slot - 1) / 2;

    public int GetLeft(int slot) => 2 * slot + 1;

    public int GetRight(int slot) => 2 * slot + 2;

    private readonly record struct Slot(T Element);
}
