using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

namespace Cinderhold;

/// <summary>
/// A dictionary that creates its own values: the caller names a key and fills the value that is returned. Values of removed keys
/// are reused, the oldest first. When there is none, the prototype is cloned.
/// </summary>
public class CachableDictionary<TK, TV>(IDictionary<TK, TV> dictionary, TV prototype) : IDictionary<TK, TV>
    where TK : notnull where TV : ICloneable
{
    private readonly IDictionary<TK, TV> _innerDictionary = dictionary;
    private readonly Queue<TV> _availableObjectPool = [];
    private readonly TV _prototype = prototype;
    private int _activeCount;

    /// <summary>The entries added here; those that the given dictionary already held do not count.</summary>
    public int Count => _activeCount;

    public bool IsReadOnly => _innerDictionary.IsReadOnly;

    public ICollection<TK> Keys => _innerDictionary.Keys;

    public ICollection<TV> Values => _innerDictionary.Values;

    /// <summary>Writing a present key replaces its value; writing a new one only adds a pooled value, as Add does.</summary>
    public TV this[TK key]
    {
        get => _innerDictionary[key];
        set
        {
            if (_innerDictionary.ContainsKey(key)) _innerDictionary[key] = value;
            else Add(key);
        }
    }

    public TV Add(TK key)
    {
        if (_innerDictionary.ContainsKey(key)) throw new ArgumentException("key exists");

        var value = _availableObjectPool.TryDequeue(out var used) ? used : (TV)_prototype.Clone();
        _innerDictionary.Add(key, value);
        _activeCount++;
        return value;
    }

    public bool ContainsKey(TK key) => _innerDictionary.ContainsKey(key);

    public bool Remove(TK key)
    {
        if (key == null) throw new ArgumentException("key is null");
        if (!_innerDictionary.TryGetValue(key, out var value)) return false;

        _availableObjectPool.Enqueue(value);
        _innerDictionary.Remove(key);
        _activeCount--;
        return true;
    }

    public void Clear()
    {
        foreach (var (_, value) in _innerDictionary) _availableObjectPool.Enqueue(value);
        _innerDictionary.Clear();
        _activeCount = 0;
    }

    public void CopyTo(KeyValuePair<TK, TV>[] array, int arrayIndex) => _innerDictionary.CopyTo(array, arrayIndex);

    public IEnumerator<KeyValuePair<TK, TV>> GetEnumerator() => _innerDictionary.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    // Methods that would add a value from outside are not supported.
    void IDictionary<TK, TV>.Add(TK key, TV value) => throw new NotImplementedException();
    bool IDictionary<TK, TV>.TryGetValue(TK key, [MaybeNullWhen(false)] out TV value) =>
        throw new NotImplementedException();
    void ICollection<KeyValuePair<TK, TV>>.Add(KeyValuePair<TK, TV> item) => throw new NotImplementedException();
    bool ICollection<KeyValuePair<TK, TV>>.Contains(KeyValuePair<TK, TV> item) => throw new NotImplementedException();
    bool ICollection<KeyValuePair<TK, TV>>.Remove(KeyValuePair<TK, TV> item) => throw new NotImplementedException();
}
