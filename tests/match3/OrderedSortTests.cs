using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class OrderedSortTests
{
    [Theory]
    [InlineData("4a 4b 1c", "1c 4b 4a")] // three: each pair is compared once
    [InlineData("4a 1b 4c", "1b 4a 4c")]
    [InlineData("2a 1b", "1b 2a")]
    [InlineData("3a 1b 3c 2d 1e 3f", "1b 1e 2d 3a 3c 3f")] // up to sixteen keep the order of equals
    public void Equal_entries_come_out_as_recorded_battles_need_them(string entries, string expected)
    {
        var list = entries.Split(' ').ToList();
        OrderedSort.Sort(list, (a, b) => a[0] - b[0]);
        Assert.Equal(expected, string.Join(' ', list));
    }

    [Fact]
    public void Long_lists_are_sorted_and_lose_nothing()
    {
        var random = new Random(5);
        for (int round = 0; round < 200; round++)
        {
            var list = new List<(int Key, int Id)>();
            int length = random.Next(17, 400), kinds = random.Next(1, 20);
            for (int i = 0; i < length; i++) list.Add((random.Next(kinds), i));
            OrderedSort.Sort(list, (a, b) => a.Key - b.Key);
            Assert.True(list.Zip(list.Skip(1)).All(pair => pair.First.Key <= pair.Second.Key));
            Assert.Equal(length, list.Select(entry => entry.Id).Distinct().Count());
        }
    }

    // Seventeen equal entries: the partition around the middle one moves them about, always alike.
    [Fact]
    public void A_long_list_of_equals_is_mixed_always_alike()
    {
        var list = Enumerable.Range(0, 17).ToList();
        OrderedSort.Sort(list, (_, _) => 0);
        Assert.Equal([0, 14, 13, 12, 11, 10, 9, 15, 8, 6, 5, 4, 3, 2, 1, 7, 16], list);
    }
}
