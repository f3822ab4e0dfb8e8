using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;

namespace Cinderhold;

/// <summary>
/// A dictionary that can also be read by position. Positions follow the order in which keys were added; a removed entry leaves a
/// gap, which the next new key fills. A missing key returns the default value, and adding an existing key has no effect.
/// </summary>
public class ILDictionary<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, int> _keyMap;
    private readonly List<TValue> _list;
    private readonly List<TKey> _keyList;
    private readonly Dictionary<int, int> _freeIndexMap = [];
    private readonly Queue<int> _freeIndexQueue = [];
    private int _count;

    // The entries without gaps, for reading by position. Reading position 0 updates them, so that a loop over all positions builds
    // them only once.
    private readonly List<TValue> _tmplist = [];
    private readonly List<TKey> _tmpkeyList = [];

    private readonly TKey defaultKey = default!;
    private readonly TValue defaultValue = default!;

    public ILDictionary() : this(0)
    {
    }

    public ILDictionary(int capacity)
    {
        _keyMap = new Dictionary<TKey, int>(capacity);
        _list = new List<TValue>(capacity);
        _keyList = new List<TKey>(capacity);
    }

    public ILDictionary(ILDictionary<TKey, TValue> source) : this()
    {
        for (var i = 0; i < source.Count; i++) Add(source.Key(i), source.At(i));
    }

    public ILDictionary(Dictionary<TKey, TValue>? source) : this()
    {
        if (source == null) return;
        foreach (var (key, value) in source) Add(key, value);
    }

    public int Count => _count;

    public TValue? this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : default;
        set
        {
            if (_keyMap.TryGetValue(key, out var slot)) _list[slot] = value!;
            else Add(key, value!);
        }
    }

    public void Add(TKey key, TValue value)
    {
        if (_keyMap.ContainsKey(key)) return;

        if (_freeIndexQueue.TryDequeue(out var slot))
        {
            _freeIndexMap.Remove(slot);
            _list[slot] = value;
            _keyList[slot] = key;
        }
        else
        {
            slot = _list.Count;
            _list.Add(value);
            _keyList.Add(key);
        }

        _keyMap.Add(key, slot);
        _count++;
    }

    public void Remove(TKey key)
    {
        if (!_keyMap.Remove(key, out var slot)) return;

        _keyList[slot] = defaultKey;
        _list[slot] = defaultValue;
        _freeIndexQueue.Enqueue(slot);
        _freeIndexMap.Add(slot, slot);
        _count--;
    }

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        var found = _keyMap.TryGetValue(key, out var slot);
        value = found ? _list[slot] : default;
        return found;
    }

    public bool ContainsKey(TKey key) => _keyMap.ContainsKey(key);

    /// <summary>The value at a position. A loop must start at 0, since only that includes earlier changes.</summary>
    public TValue At(int index) => At(index, _list, _tmplist);

    /// <summary>The key at a position; see <see cref="At(int)"/>.</summary>
    public TKey Key(int index) => At(index, _keyList, _tmpkeyList);

    /// <summary>The values in order. The list belongs to the dictionary, so callers must neither change nor keep it.</summary>
    public List<TValue> ToList() => _freeIndexQueue.Count == 0 ? _list : WithoutGaps(_list, _tmplist);

    /// <summary>The keys in order. The list belongs to the dictionary, so callers must neither change nor keep it.</summary>
    public List<TKey> KeyList() => _freeIndexQueue.Count == 0 ? _keyList : WithoutGaps(_keyList, _tmpkeyList);

    public void Clear()
    {
        _keyMap.Clear();
        _list.Clear();
        _keyList.Clear();
        _freeIndexQueue.Clear();
        _freeIndexMap.Clear();
        _count = 0;
    }

    private T At<T>(int index, List<T> slots, List<T> compacted)
    {
        if (_freeIndexQueue.Count == 0) return slots[index];
        if (index == 0 || index >= compacted.Count) WithoutGaps(slots, compacted);
        return compacted[index];
    }

    private List<T> WithoutGaps<T>(List<T> slots, List<T> compacted)
    {
        compacted.Clear();
        for (var slot = 0; slot < slots.Count; slot++)
            if (!_freeIndexMap.ContainsKey(slot))
                compacted.Add(slots[slot]);
        return compacted;
    }
}
