using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;

namespace Cinderhold.Sample;

/// <summary>A binary heap that returns the smallest item first, and equal items in the order in which they were added.</summary>
public class PriorityHeap<TItem, TRank>(IComparer<TRank>? comparer = null) where TItem : notnull
{
    private readonly record struct Entry(TItem Item, TRank Rank, long Order);

    private readonly IComparer<TRank> _comparer = comparer ?? Comparer<TRank>.Default;
    private Entry[] _entries = new Entry[2];
    private long _order;

    public int Count { get; private set; }

    public void Push(TItem item, TRank rank)
    {
        if (Count == _entries.Length) Array.Resize(ref _entries, Count * 2);
        int at = Count++;
        _entries[at] = new Entry(item, rank, _order++);
        while (at > 0 && IsBefore(at, (at - 1) / 2))
        {
            Swap(at, (at - 1) / 2);
            at = (at - 1) / 2;
        }
    }

    public bool TryPop([MaybeNullWhen(false)] out TItem item, [MaybeNullWhen(false)] out TRank rank)
    {
        if (Count == 0)
        {
            (item, rank) = (default, default);
            return false;
        }
        (item, rank, _) = _entries[0];
        _entries[0] = _entries[--Count];
        _entries[Count] = default;
        for (int at = 0; ;)
        {
            int least = at;
            for (int child = at * 2 + 1; child <= at * 2 + 2 && child < Count; child++)
            {
                if (IsBefore(child, least)) least = child;
            }
            if (least == at) return true;
            Swap(at, least);
            at = least;
        }
    }

    private bool IsBefore(int a, int b)
    {
        ref readonly var first = ref _entries[a];
        ref readonly var second = ref _entries[b];
        int order = _comparer.Compare(first.Rank, second.Rank);
        return order != 0 ? order < 0 : first.Order < second.Order;
    }

    private void Swap(int a, int b) => (_entries[a], _entries[b]) = (_entries[b], _entries[a]);
}

/// <summary>Keeps the most recently used items.</summary>
public sealed class Cache<TKey, TValue>(int room, Func<TKey, TValue> make) : IReadOnlyCollection<KeyValuePair<TKey, TValue>> where TKey : notnull
{
    private readonly LinkedList<KeyValuePair<TKey, TValue>> _used = new();
    private readonly Dictionary<TKey, LinkedListNode<KeyValuePair<TKey, TValue>>> _nodes = [];

    public event EventHandler<TKey>? Dropped;

    public int Count => _nodes.Count;

    public TValue this[TKey key]
    {
        get
        {
            if (_nodes.TryGetValue(key, out var node))
            {
                _used.Remove(node);
                _used.AddFirst(node);
                return node.Value.Value;
            }
            if (Count == room)
            {
                var last = _used.Last!;
                _used.RemoveLast();
                _nodes.Remove(last.Value.Key);
                Dropped?.Invoke(this, last.Value.Key);
            }
            var value = make(key);
            _nodes[key] = _used.AddFirst(new KeyValuePair<TKey, TValue>(key, value));
            return value;
        }
    }

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _used.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>
/// A ring buffer that drops its oldest item. It implements its interfaces in the same way as the class library's collections.
/// </summary>
public sealed class Ring3<T> : IList<T>
{
    private readonly T[] _items = new T[3];
    private int _start;

    public int Count { get; private set; }
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => _items[Place(index)];
        set => _items[Place(index)] = value;
    }

    public void Add(T item)
    {
        if (Count < _items.Length) _items[(_start + Count++) % _items.Length] = item;
        else (_items[_start], _start) = (item, (_start + 1) % _items.Length);
    }

    public void Clear() => (Count, _start) = (0, 0);
    public bool Contains(T item) => IndexOf(item) >= 0;

    public void CopyTo(T[] array, int arrayIndex)
    {
        for (int i = 0; i < Count; i++) array[arrayIndex + i] = this[i];
    }

    public int IndexOf(T item)
    {
        for (int i = 0; i < Count; i++)
        {
            if (EqualityComparer<T>.Default.Equals(this[i], item)) return i;
        }
        return -1;
    }

    public void Insert(int index, T item) => throw new NotSupportedException();
    public bool Remove(T item) => throw new NotSupportedException();
    public void RemoveAt(int index) => throw new NotSupportedException();

    public IEnumerator<T> GetEnumerator()
    {
        for (int i = 0; i < Count; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private int Place(int index) => (uint)index < (uint)Count ? (_start + index) % _items.Length : throw new ArgumentOutOfRangeException(nameof(index));
}

/// <summary>Collections written in script, and the class library's with script items.</summary>
public static class Collections
{
    public static string Heap()
    {
        var heap = new PriorityHeap<string, int>();
        foreach (string word in "the dead walk and one town keeps its fire".Split(' ')) heap.Push(word, word.Length);
        var order = new List<string>();
        while (heap.TryPop(out string? word, out int rank)) order.Add(word + rank);
        var reversed = new PriorityHeap<Point, float>(Comparer<float>.Create((a, b) => b.CompareTo(a)));
        for (int i = 0; i < 6; i++) reversed.Push(new Point(i, i * i), i * 7 % 4 + 0.5f);
        string points = "";
        while (reversed.TryPop(out var point, out _)) points += point;
        return string.Join(" ", order) + points;
    }

    public static string Path()
    {
        string[] map =
        [
            "S.#.....",
            "..#.###.",
            ".##.#.#.",
            "....#..E",
        ];
        var start = new Point(0, 0);
        var open = new PriorityHeap<Point, int>();
        var cameFrom = new Dictionary<Point, Point>();
        var cost = new Dictionary<Point, int> { [start] = 0 };
        open.Push(start, 0);
        Point end = default;
        while (open.TryPop(out var at, out _))
        {
            if (map[at.Y][at.X] == 'E')
            {
                end = at;
                break;
            }
            foreach (var step in new Point[] { new(1, 0), new(0, 1), new(-1, 0), new(0, -1) })
            {
                var next = at + step;
                if (next.X < 0 || next.Y < 0 || next.Y >= map.Length || next.X >= map[0].Length || map[next.Y][next.X] == '#') continue;
                int total = cost[at] + 1;
                if (cost.TryGetValue(next, out int known) && known <= total) continue;
                cost[next] = total;
                cameFrom[next] = at;
                open.Push(next, total + Math.Abs(next.X - 7) + Math.Abs(next.Y - 3));
            }
        }
        var way = new Stack<Point>();
        for (var at = end; at != start; at = cameFrom[at]) way.Push(at);
        return $"{cost[end]}: {string.Join("", way)}";
    }

    public static string Caches()
    {
        int made = 0;
        var dropped = new List<int>();
        var cache = new Cache<int, string>(3, n =>
        {
            made++;
            return new string('*', n);
        });
        cache.Dropped += (sender, key) => dropped.Add(key + ((Cache<int, string>)sender!).Count * 10);
        foreach (int n in (int[])[1, 2, 3, 1, 4, 2, 5, 1]) _ = cache[n];
        return $"{made} {string.Join(",", dropped)} {string.Join(" ", cache.Select(p => p.Key + p.Value))} {cache.Count()}";
    }

    public static string Rings()
    {
        var ring = new Ring3<string>();
        foreach (string s in (string[])["a", "b", "c", "d", "e"]) ring.Add(s);
        ring[1] = "D";
        IList<string> list = ring;
        var copy = new List<string>(ring);
        string fault = "";
        try
        {
            _ = ring[3];
        }
        catch (ArgumentOutOfRangeException e)
        {
            fault = e.ParamName!;
        }
        return $"{string.Join("", ring)} {list.IndexOf("e")} {list.Contains("a")} {copy.Count} {ring.Max()} {ring.ToArray()[0]} {fault} " +
            $"{string.Join("", list.Reverse())}";
    }

    public static string Library()
    {
        var byAge = new SortedDictionary<Person, string>(Comparer<Person>.Create((a, b) => a.Age != b.Age
            ? a.Age - b.Age : string.CompareOrdinal(a.Name, b.Name)))
        {
            [new("Cy", 30)] = "third",
            [new("Ann", 20)] = "first",
            [new("Bo", 30)] = "second",
        };
        var set = new HashSet<Person> { new("Di", 1), new("Di", 2) };
        set.UnionWith(byAge.Keys);
        set.RemoveWhere(p => p.Age < 2);
        var queue = new Queue<Tag>();
        queue.Enqueue(new Tag { Text = "q", Count = 2 });
        queue.Enqueue(new Tag { Text = "r" });
        var first = queue.Dequeue();
        first.Count++;
        var words = new Dictionary<string, List<int>>();
        string[] text = ["ash", "oak", "ash", "elm", "oak", "ash"];
        for (int i = 0; i < text.Length; i++)
        {
            if (!words.TryGetValue(text[i], out var places)) words[text[i]] = places = [];
            places.Add(i);
        }
        var nested = words.OrderByDescending(w => w.Value.Count).ThenBy(w => w.Key).Select(w => $"{w.Key}{string.Join("", w.Value)}");
        var bits = new BitArray(10) { [3] = true };
        int[] numbers = [5, 3, 8, 1];
        Array.Sort(numbers, (a, b) => b - a);
        int index = Array.FindIndex(numbers, n => n < 4);
        var chunks = Enumerable.Range(1, 7).Chunk(3).Select(c => c.Sum());
        return $"{string.Join(",", byAge.Values)} {set.Count} {first.Text}{first.Count}{queue.Peek().Text} {string.Join(" ", nested)} " +
            $"{bits[3]}{bits[4]} {string.Join("", numbers)}{index} {string.Join("/", chunks)} {numbers[^1]}{string.Join("", numbers[1..3])}";
    }
}
