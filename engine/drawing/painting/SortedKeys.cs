using System;

namespace Cinderhold.Engine;

/// <summary>Sorts numbers by their keys. Equal keys keep the order in which they were added.</summary>
internal sealed class SortedKeys
{
    private ulong[] _keys = new ulong[64], _keysBefore = new ulong[64];
    private int[] _items = new int[64], _itemsBefore = new int[64];

    public int Count { get; private set; }
    public ReadOnlySpan<int> Items => _items.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(ulong key, int item)
    {
        if (Count == _keys.Length)
        {
            Array.Resize(ref _keys, Count * 2);
            Array.Resize(ref _items, Count * 2);
        }
        _keys[Count] = key;
        _items[Count++] = item;
    }

    // Tens of thousands of sprites are sorted in every frame. A radix sort takes one pass for each byte of the key, and skips the
    // bytes that are the same in all keys.
    public void Sort()
    {
        ulong differing = 0;
        bool sorted = true;
        for (int i = 1; i < Count; i++)
        {
            differing |= _keys[i] ^ _keys[0];
            sorted &= _keys[i - 1] <= _keys[i];
        }
        if (sorted) return;
        if (_keysBefore.Length < Count) (_keysBefore, _itemsBefore) = (new ulong[_keys.Length], new int[_keys.Length]);

        Span<int> places = stackalloc int[256];
        for (int shift = 0; shift < 64; shift += 8)
        {
            if ((differing >> shift & 255) == 0) continue;
            places.Clear();
            for (int i = 0; i < Count; i++) places[(int)(_keys[i] >> shift & 255)]++;
            int next = 0;
            foreach (ref int place in places) (place, next) = (next, next + place);
            for (int i = 0; i < Count; i++)
            {
                int to = places[(int)(_keys[i] >> shift & 255)]++;
                (_keysBefore[to], _itemsBefore[to]) = (_keys[i], _items[i]);
            }
            (_keys, _keysBefore) = (_keysBefore, _keys);
            (_items, _itemsBefore) = (_itemsBefore, _items);
        }
    }
}
