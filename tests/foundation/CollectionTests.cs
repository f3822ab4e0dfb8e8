/*
 * Pins down the behaviour of the project's own collections where it differs from the standard
 * ones: the order of entries after removals, the reuse of removed elements, and what happens at
 * limits and on bad arguments. Each test builds its own collection and needs no engine. Most
 * compare the whole content as one short string, so a wrong order shows as well as a wrong
 * element.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class CollectionTests
{
    /// <summary>
    /// In the steps, + adds, - removes and = writes through the indexer; each value is its key's
    /// own letter, so keys and values can be held against one string. In the first case b leaves a
    /// gap between a and c, and d takes it: "adc".
    /// </summary>
    [Theory]
    [InlineData("+a +b +c -b +d", "adc")] // the next key fills the gap
    [InlineData("+a +b +c -a -c +d +e +f", "dbef")] // the oldest gap first
    [InlineData("+a +b -a =c", "cb")] // so does writing a new key
    [InlineData("+a +b +a =a", "ab")]
    [InlineData("+a +b -a -b", "")]
    public void ILDictionary_keeps_its_order_and_fills_gaps(string steps, string expected)
    {
        var table = new ILDictionary<char, string>();
        foreach (var step in steps.Split(' '))
        {
            if (step[0] == '+') table.Add(step[1], step[1..]);
            else if (step[0] == '-') table.Remove(step[1]);
            else table[step[1]] = step[1..];
        }

        Assert.Equal(expected.Length, table.Count);
        Assert.Equal(expected, string.Concat(Enumerable.Range(0, table.Count).Select(table.Key)));
        Assert.Equal(expected, string.Concat(Enumerable.Range(0, table.Count).Select(table.At)));
        Assert.Equal(expected, string.Concat(table.ToList()));
        Assert.Equal(expected, string.Concat(new ILDictionary<char, string>(table).KeyList()));
        Assert.Throws<ArgumentOutOfRangeException>(() => table.At(expected.Length));
    }

    [Fact]
    public void ILDictionary_position_readers_see_changes_when_they_start_over()
    {
        var table = new ILDictionary<string, int>(new Dictionary<string, int> { ["a"] = 1, ["b"] = 2, ["c"] = 3, ["e"] = 5 });
        table.Remove("b");
        table.Remove("c");
        // Starts a walk by position. The gaps of b and c are skipped, so e with the value 5 comes
        // next.
        Assert.Equal(1, table.At(0));
        table.Add("d", 4);
        // The walk goes on from where it was and does not see d, which now fills the gap of b.
        // Only reading position 0 again starts over and finds 4 at position 1.
        Assert.Equal(5, table.At(1));
        Assert.Equal((1, 4), (table.At(0), table.At(1)));
        // Reading a key that is not there gives the default value and does not throw.
        Assert.Equal(0, table["b"]);
    }

    [Fact]
    public void IntHashtable_grows_walks_backwards_and_clones()
    {
        var table = new IntHashtable<string>();
        foreach (var key in new[] { 1, 2, 102, -1 }) table[key] = "v" + key;
        // Buckets are walked from the highest down and the newest entry of a bucket comes first:
        // 102 % 101 = 1 puts 102 into the bucket of 1, ahead of it.
        Assert.Equal([-1, 2, 102, 1], table.GetKeys()); // -1 lies in bucket 2147483647 % 101 = 48
        Assert.Equal([-1, 1, 2, 102], table.ToOrderedKeys());

        var clone = table.Clone();
        Assert.Equal("v102", clone.Remove(102));
        Assert.Null(clone.Remove(102));
        Assert.Equal((4, "v102", 3), (table.Size, table[102], clone.Size));

        for (var key = 200; key < 400; key++) table[key] = "more";
        // The 4 first keys and 200 new ones make 204, and the old ones must still be found after
        // the table has grown.
        Assert.Equal((204, "v-1"), (table.Size, table[-1]));
        Assert.Equal(204, table.GetKeys().Distinct().Count());

        table.Clear();
        Assert.True(table.IsEmpty());
        Assert.False(table.ContainsKey(1));
        Assert.Equal("inthashtableiterator", Assert.Throws<InvalidOperationException>(() => table.GetEntryIterator().Next()).Message);
        Assert.Throws<IndexOutOfRangeException>(() => new IntHashtable<string>(0)[1]);
    }

    private sealed record Due(int Time, string Name = "") : IMinHeapElement
    {
        /// <summary>
        /// Only the time counts, so two elements with different names can be equal to the heap.
        /// </summary>
        public int Compare(IMinHeapElement other) => Time.CompareTo(((Due)other).Time);
    }

    [Fact]
    public void ZMinHeap_gives_the_least_first()
    {
        // The fixed seed makes the run repeatable, and 100 draws from 30 numbers are sure to hold
        // duplicates.
        var random = new Random(5);
        var heap = new ZMinHeap<Due>();
        Assert.Null(heap.Pop());
        var times = Enumerable.Range(0, 100).Select(_ => random.Next(30)).ToList();
        times.ForEach(time => heap.Push(new Due(time)));
        Assert.Equal(times.Min(), heap.GetMin()!.Time);
        Assert.Equal(times.Order(), Enumerable.Range(0, 100).Select(_ => heap.Pop()!.Time));
        Assert.Equal(0, heap.Count);

        heap.Push(new Due(1, "first"));
        heap.Push(new Due(1, "second"));
        // An equal element does not push the present least one from the top.
        Assert.Equal("first", heap.GetMin()!.Name);
        // The heap must not be changed while it is being traversed.
        Assert.Throws<InvalidOperationException>(() => heap.Traverse(_ => heap.Pop()));
    }

    [Fact]
    public void LimitedQueue_drops_one_item_for_each_new_one()
    {
        var queue = new LimitedQueue<char>(3);
        foreach (var item in "abcd") queue.Enqueue(item);
        Assert.Equal("bcd", string.Concat(queue));
        // A queue built from more items than its limit keeps them all. Each new item then drops
        // just one, so it stays at five.
        queue = new LimitedQueue<char>(3, "abcde");
        queue.Enqueue('f');
        Assert.Equal("bcdef", string.Concat(queue));
    }

    private sealed class Row : ICloneable
    {
        public int Number;
        /// <summary>
        /// The number is not copied, so an element made from the prototype can be told from one
        /// handed out again.
        /// </summary>
        public object Clone() => new Row();
    }

    [Fact]
    public void CachableList_hands_removed_elements_out_again()
    {
        var list = new CachableList<Row>(new Row());
        string Numbers() => string.Concat(Enumerable.Range(0, list.Count).Select(i => list[i].Number));
        for (var i = 1; i <= 6; i++) list.Add().Number = i;

        var second = list[1];
        list.RemoveAt(1);
        Assert.Equal("13456", Numbers());
        Assert.Equal(-1, list.IndexOf(second));
        // Insert takes the removed row from the spare ones, with its old number still in it:
        // callers must set the fields anew.
        Assert.Same(second, list.Insert(0));
        Assert.Equal("213456", Numbers());

        list.RemoveRange(0, 2);
        Assert.Equal("3456", Numbers());
        // Sorted before comparing, so the order in which spare rows come back is left open.
        Assert.Equal([1, 2], new[] { list.Add().Number, list.Add().Number }.Order());

        // Also shortens: the list holds six rows here and keeps the first four.
        list.EnsureCount(4);
        list.Sort((a, b) => b.Number - a.Number);
        Assert.Equal("6543", Numbers());
        list.Clear();
        // Removing from the empty list does nothing. The next Add then hands out the row that
        // stood first before Clear.
        list.RemoveAt(0);
        Assert.Equal(6, list.Add().Number);
    }

    /// <summary>
    /// The list has 4 elements. In the last case index and count are each in range, but 2 + 3 = 5
    /// is past the end.
    /// </summary>
    [Theory]
    [InlineData(4, 0, "index")]
    [InlineData(0, 5, "count")]
    [InlineData(2, 3, "count+index > activeCount")]
    public void CachableList_refuses_ranges_that_it_does_not_have(int index, int count, string message)
    {
        var list = new CachableList<Row>(new Row());
        list.EnsureCount(4);
        Assert.Contains(message, Assert.ThrowsAny<ArgumentException>(() => list.RemoveRange(index, count)).Message);
    }

    [Fact]
    public void CachableDictionary_makes_its_own_values()
    {
        var inner = new Dictionary<string, Row> { ["old"] = new() };
        var table = new CachableDictionary<string, Row>(inner, new Row());
        var row = table.Add("k");
        // The table counts only its own entry, while the dictionary it wraps also holds "old".
        Assert.Equal((1, 2), (table.Count, inner.Count));
        Assert.True(table.Remove("k"));
        Assert.False(table.Remove("k"));

        var given = new Row();
        table["m"] = given; // a new key: the given value is not kept
        // The row that was removed with "k" serves the new key "m". Only a write to a key already
        // present stores the given value.
        Assert.Same(row, table["m"]);
        table["m"] = given;
        Assert.Same(given, table["m"]);
        Assert.Equal("key exists", Assert.Throws<ArgumentException>(() => table.Add("m")).Message);
    }
}
