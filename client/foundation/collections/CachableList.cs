using System;
using System.Collections;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Cinderhold;

/// <summary>
/// A list that creates its own elements: the caller asks for a new one and fills it. Removed elements are kept behind the active
/// ones and reused as they are. When there is none, the prototype is cloned.
/// </summary>
public class CachableList<T>(T prototype) : IList<T>, IList where T : ICloneable
{
    private readonly List<T> _innerList = [];
    private readonly T _prototype = prototype;
    private int _activeCount;

    public int Count => _activeCount;

    public bool IsReadOnly { get; set; }

    public bool IsSynchronized { get; set; }

    public object? SyncRoot { get; set; }

    public bool IsFixedSize { get; set; }

    public T this[int index]
    {
        get => _innerList[Checked(index)];
        set => _innerList[Checked(index)] = value;
    }

    /// <summary>Adds an element at the end, which the caller must fill.</summary>
    public T Add()
    {
        if (_activeCount == _innerList.Count) _innerList.Add((T)_prototype.Clone());
        return _innerList[_activeCount++];
    }

    /// <summary>Inserts an element, which the caller must fill. Those behind it move up.</summary>
    public T Insert(int index)
    {
        if (index < 0 || index > _activeCount) throw new ArgumentOutOfRangeException(nameof(index));
        var element = Add();
        for (var i = _activeCount - 1; i > index; i--) Swap(i, i - 1);
        return element;
    }

    public void RemoveAt(int index)
    {
        if (_activeCount == 0) return;
        var removed = _innerList[Checked(index)];
        _activeCount--;
        for (var i = index; i < _activeCount; i++) _innerList[i] = _innerList[i + 1];
        _innerList[_activeCount] = removed;
    }

    public void RemoveRange(int index, int count)
    {
        Checked(index);
        if (count < 0 || count > _activeCount) throw new ArgumentOutOfRangeException(nameof(count));
        if (index + count > _activeCount) throw new ArgumentException("count+index > activeCount");
        if (count == 0) return;

        var removed = _innerList.GetRange(index, count);
        for (var i = index + count; i < _activeCount; i++) _innerList[i - count] = _innerList[i];
        _activeCount -= count;
        for (var i = 0; i < count; i++) _innerList[_activeCount + i] = removed[i];
    }

    public void Swap(int i, int j)
    {
        Checked(i);
        Checked(j);
        (_innerList[i], _innerList[j]) = (_innerList[j], _innerList[i]);
    }

    /// <summary>Removes elements from the end or adds new ones until the list has the given length.</summary>
    public void EnsureCount(int count)
    {
        if (count < _activeCount) RemoveRange(count, _activeCount - count);
        while (_activeCount < count) Add();
    }

    public void Sort(IComparer<T>? comparer) => _innerList.Sort(0, _activeCount, comparer);

    public void Sort(Comparison<T> comparison) =>
        CollectionsMarshal.AsSpan(_innerList)[.._activeCount].Sort(comparison);

    public void Clear() => _activeCount = 0;

    public int IndexOf(T item)
    {
        var index = _innerList.IndexOf(item);
        return index < _activeCount ? index : -1;
    }

    public bool Contains(T item)
    {
        for (var i = 0; i < _activeCount; i++)
            if (_innerList[i]?.Equals(item) == true)
                return true;
        return false;
    }

    public bool Remove(T item)
    {
        var index = IndexOf(item);
        if (index < 0) return false;
        RemoveAt(index);
        return true;
    }

    private int Checked(int index) =>
        index >= 0 && index < _activeCount ? index : throw new ArgumentOutOfRangeException(nameof(index));

    // Methods that would add an element from outside are not supported.
    bool ICollection<T>.IsReadOnly => false;
    object ICollection.SyncRoot => SyncRoot!;
    object? IList.this[int index]
    {
        get => this[index];
        set => throw new NotImplementedException();
    }

    void IList<T>.Insert(int index, T item) => throw new NotImplementedException();
    void ICollection<T>.Add(T item) => throw new NotImplementedException();
    void ICollection<T>.CopyTo(T[] array, int arrayIndex) => throw new NotImplementedException();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => throw new NotImplementedException();
    IEnumerator IEnumerable.GetEnumerator() => throw new NotImplementedException();
    int IList.Add(object? value) => throw new NotImplementedException();
    bool IList.Contains(object? value) => throw new NotImplementedException();
    int IList.IndexOf(object? value) => throw new NotImplementedException();
    void IList.Insert(int index, object? value) => throw new NotImplementedException();
    void IList.Remove(object? value) => throw new NotImplementedException();
    void ICollection.CopyTo(Array array, int index) => throw new NotImplementedException();
}
