/*
 * Maps int keys to values through an array of buckets, where colliding entries form a linked
 * chain. Lookups go through Find, which picks the bucket and walks its chain; the indexer adds a
 * key only after Find misses, and grows the array first when the count has reached the threshold.
 * New entries come from a static pool, one per value type, and Remove and Clear hand them back to
 * it. An entry taken from an iterator must therefore not be used after its key was removed,
 * because another table may already have refilled it.
 */
using System;

namespace Cinderhold;

/// <summary>A hash table with whole numbers as keys. Entries are reused by all tables of the same value type.</summary>
public class IntHashtable<T> where T : class
{
    private IntHashtableEntry?[] _table;
    private int _count;
    /// <summary>
    /// The count at which the next new key makes the table grow: bucket count times load factor,
    /// rounded down. The default 101 * 0.75 = 75.75 gives 75, so adding the 76th key grows the
    /// table first.
    /// </summary>
    private int _threshold;
    private float _loadFactor;

    public IntHashtable() : this(101, 0.75f)
    {
    }

    public IntHashtable(int initialCapacity) : this(initialCapacity, 0.75f)
    {
    }

    public IntHashtable(int initialCapacity, float loadFactor)
    {
        if (initialCapacity < 0) throw new ArgumentException($"illegal.capacity.{initialCapacity}");
        if (loadFactor <= 0) throw new ArgumentException(FormattableString.Invariant($"illegal.load.{loadFactor}"));
        _loadFactor = loadFactor;
        _table = new IntHashtableEntry?[initialCapacity];
        _threshold = (int)(initialCapacity * loadFactor);
    }

    public virtual int Size => _count;

    /// <summary>
    /// Reading gives null both for a missing key and for a key stored with null; TryGetValue tells
    /// them apart.
    /// </summary>
    public T? this[int key]
    {
        get => Find(key)?.value;
        set
        {
            if (Find(key) is { } present)
            {
                present.value = value;
                return;
            }

            while (_count >= _threshold) Rehash();

            // A pooled entry may still carry an old key, since Clear resets only the values, so
            // value, hash and key must all be set here.
            var entry = IntHashtableEntry.Allocate();
            entry.value = value;
            entry.hash = entry.key = key;
            Link(entry, _table);
            _count++;
        }
    }

    public virtual bool IsEmpty() => _count == 0;

    /// <summary>Whether the table contains this object. Objects that are merely equal do not count.</summary>
    public virtual bool Contains(T? value)
    {
        foreach (var head in _table)
            for (var entry = head; entry != null; entry = entry.next)
                if (ReferenceEquals(entry.value, value))
                    return true;
        return false;
    }

    public virtual bool ContainsKey(int key) => Find(key) != null;

    public virtual bool TryGetValue(int key, out T? value)
    {
        var entry = Find(key);
        value = entry?.value;
        return entry != null;
    }

    /// <summary>
    /// Grows from n to 2n + 1 buckets, so 101 becomes 203 with a threshold of 152. The indexer
    /// calls this in a loop because one step may not be enough: with a load factor of 0.1, 1, 3 and
    /// 7 buckets still give a threshold of 0, and only 15 give 1.
    /// </summary>
    public virtual void Rehash()
    {
        var table = new IntHashtableEntry?[_table.Length * 2 + 1];
        _threshold = (int)(table.Length * _loadFactor);
        for (var i = _table.Length - 1; i >= 0; i--)
            for (var entry = _table[i]; entry != null;)
            {
                // Link overwrites entry.next, so the rest of the old chain must be saved first.
                var next = entry.next;
                Link(entry, table);
                entry = next;
            }

        _table = table;
    }

    public virtual T? Remove(int key)
    {
        var bucket = Bucket(key, _table);
        IntHashtableEntry? previous = null;
        for (var entry = _table[bucket]; entry != null; previous = entry, entry = entry.next)
        {
            if (entry.hash != key || entry.key != key) continue;

            // Without a predecessor the entry heads its chain, so the bucket itself must be moved
            // past it.
            if (previous == null) _table[bucket] = entry.next;
            else previous.next = entry.next;
            _count--;
            // Must be read before Recycle, which sets the entry's value to null.
            var value = entry.value;
            IntHashtableEntry.Recycle(entry);
            return value;
        }

        return null;
    }

    /// <summary>
    /// Drops the values while walking to the tail, so that pooled entries keep no objects alive,
    /// then returns the chain in one step. The bucket count and threshold stay as they are.
    /// </summary>
    public virtual void Clear()
    {
        for (var i = _table.Length - 1; i >= 0; i--)
        {
            if (_table[i] is not { } head) continue;

            var tail = head;
            tail.value = null;
            while (tail.next != null)
            {
                tail = tail.next;
                tail.value = null;
            }

            if (head == tail) IntHashtableEntry.Recycle(head);
            else IntHashtableEntry.Recycle(head, tail);
            // Otherwise the bucket would still lead to entries that the pool hands out again.
            _table[i] = null;
        }

        _count = 0;
    }

    public virtual IntHashtable<T> Clone()
    {
        // The bucket count must match the source, because chains are copied by position and not
        // linked anew. Only the entries are new; both tables refer to the same value objects.
        var clone = new IntHashtable<T>
        {
            _count = _count,
            _loadFactor = _loadFactor,
            _threshold = _threshold,
            _table = new IntHashtableEntry?[_table.Length],
        };
        for (var i = _table.Length - 1; i >= 0; i--) clone._table[i] = _table[i]?.Clone();
        return clone;
    }

    public virtual int[] ToOrderedKeys()
    {
        var keys = GetKeys();
        Array.Sort(keys);
        return keys;
    }

    /// <summary>
    /// Keys come in bucket order, from the last bucket to the first. The array is sized by _count,
    /// so that field must agree with the number of linked entries.
    /// </summary>
    public virtual int[] GetKeys()
    {
        var keys = new int[_count];
        var entries = GetEntryIterator();
        for (var i = 0; i < keys.Length; i++) keys[i] = entries.Next().Key;
        return keys;
    }

    public virtual IntHashtableIterator GetEntryIterator() => new(_table);

    private IntHashtableEntry? Find(int key)
    {
        var entry = _table[Bucket(key, _table)];
        while (entry != null && (entry.hash != key || entry.key != key)) entry = entry.next;
        return entry;
    }

    /// <summary>
    /// The mask clears the sign bit, so that a negative key gives no negative index: with 101
    /// buckets, -1 becomes 2147483647 and lands in bucket 33. Find still compares the full key,
    /// since both numbers share that bucket.
    /// </summary>
    private static int Bucket(int key, IntHashtableEntry?[] table) =>
        // A table without buckets cannot hold any key.
        table.Length == 0 ? throw new IndexOutOfRangeException() : (key & 0x7FFFFFFF) % table.Length;

    private static void Link(IntHashtableEntry entry, IntHashtableEntry?[] table)
    {
        var bucket = Bucket(entry.hash, table);
        entry.next = table[bucket];
        table[bucket] = entry;
    }

    public sealed class IntHashtableEntry
    {
        /// <summary>
        /// Free entries are chained through the same next field that the buckets use, so an entry
        /// may be in a table or in the pool, but not in both.
        /// </summary>
        private static IntHashtableEntry? _poolHead;

        internal int hash;
        internal int key;
        internal T? value;
        internal IntHashtableEntry? next;

        public int Key => key;

        public T? Value => value;

        public static IntHashtableEntry Allocate()
        {
            if (_poolHead is not { } entry) return new IntHashtableEntry();
            _poolHead = entry.next;
            entry.next = null;
            return entry;
        }

        public static void Recycle(IntHashtableEntry entry)
        {
            Recycle(entry, entry);
            entry.value = null;
            entry.hash = entry.key = 0;
        }

        /// <summary>Returns a whole chain of entries to the pool.</summary>
        public static void Recycle(IntHashtableEntry head, IntHashtableEntry tail)
        {
            // The values stay in place here, so callers have to clear them, as Clear does
            // beforehand.
            tail.next = _poolHead;
            _poolHead = head;
        }

        /// <summary>Copies this entry and the rest of its chain.</summary>
        public IntHashtableEntry Clone()
        {
            var clone = Allocate();
            clone.hash = hash;
            clone.key = key;
            clone.value = value;
            clone.next = next?.Clone();
            return clone;
        }
    }

    /// <summary>Enumerates the entries. The table must not change in the meantime.</summary>
    public struct IntHashtableIterator
    {
        private int _index;
        private readonly IntHashtableEntry?[] _table;
        private IntHashtableEntry? _entry;

        public IntHashtableIterator(IntHashtableEntry?[] table)
        {
            _table = table;
            _index = table.Length;
        }

        /// <summary>
        /// Moves to another bucket only when the current chain is used up, so repeated calls skip
        /// nothing.
        /// </summary>
        public bool HasNext()
        {
            while (_entry == null && _index > 0) _entry = _table[--_index];
            return _entry != null;
        }

        public IntHashtableEntry Next()
        {
            if (!HasNext()) throw new InvalidOperationException("inthashtableiterator");
            var entry = _entry!;
            _entry = entry.next;
            return entry;
        }
    }
}
