using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using Cinderhold.SampleHost;

namespace Cinderhold.Sample;

/// <summary>Uses collection expressions, for which the compiler generates different calls and classes for each target type.</summary>
public static class CollectionExpressions
{
    private enum Ware { Wood, Stone }

    private interface INamed
    {
        string Name { get; }
    }

    private record Crate(string Name) : INamed;

    private readonly record struct Price(Ware Ware, int Amount, string Note);

    private sealed class Wisp : Creature
    {
        public int Glow = 7;
    }

    public static string Lists()
    {
        int two = int.Parse("2");
        List<int> numbers = [1, two, two > 1 ? 3 : 4];
        List<string?> texts = ["a", null, $"c{two}"];
        List<Ware> wares = [Ware.Stone, Ware.Wood];
        List<Price> prices = [new(Ware.Wood, 5, "dry"), default];
        List<Crate> crates = [new("one"), two > 1 ? new("two") : new("none")];
        List<INamed> named = [crates[0], new Crate("three")];
        List<(int, string)> pairs = [(1, "x"), (2, "y")];
        List<List<int>> rows = [[1], [], [2, 3]];
        List<Func<int>> calls = [() => two, () => 9];
        numbers.Add(4);
        return Text(numbers) + Text(texts) + Text(wares) + Text(prices) + Text(crates) + Text(named.Select(n => n.Name)) + Text(pairs)
            + Text(rows.Select(Text)) + Text(calls.Select(call => call()));
    }

    public static string Spreads()
    {
        int[] array = [1, 2];
        List<int> list = [3, 4];
        HashSet<int> set = [5, 5, .. array];
        List<Crate> crates = [new("one"), new("two")];
        List<int> joined = [0, .. array, .. list, .. set], lazy = [.. list.Where(n => n > 3), 9], copy = [.. list];
        int[] arrayJoined = [.. list, 7, .. array], arrayLazy = [.. array.Select(n => n * 2), .. list];
        long[] widened = [.. array, .. list];
        object[] boxed = [.. crates, .. array, "end"];
        List<INamed> named = [.. crates, new Crate("three")];
        Crate[] more = [new("zero"), .. crates];
        List<char> letters = [.. "ab", .. "cd".AsSpan()];
        List<long> fromSpan = [.. array.AsSpan(), 1];
        return Text(joined) + Text(lazy) + Text(copy) + Text(arrayJoined) + Text(arrayLazy) + Text(widened) + Text(boxed) + Text(named)
            + Text(more) + Text(letters) + Text(fromSpan);
    }

    public static string Interfaces()
    {
        var crate = new Crate("one");
        IEnumerable<int> none = [], one = [1], some = [1, 2, 3], lazy = [.. some.Where(n => n != 2), 4];
        IReadOnlyList<Crate> crates = [crate, new("two")], single = [crate];
        IReadOnlyCollection<string> texts = ["a", .. crates.Select(c => c.Name)];
        IList<Price> prices = [new(Ware.Stone, 1, "")];
        return Text(none) + Text(one) + Text(some) + Text(lazy) + Text(crates) + Text(single) + Text(texts) + Text(prices)
            + crates[1] + crates.Count + texts.Count + some.Contains(2) + some.ToArray().Length + single.First() + Text(crates.ToList());
    }

    public static string Spans()
    {
        int two = int.Parse("2");
        Span<int> numbers = [1, two, 3], single = [two, 0];
        ReadOnlySpan<string> texts = ["a", $"b{two}"];
        ReadOnlySpan<Crate> crates = [new("one"), new("two")];
        numbers[0] += single[0];
        return Text(numbers.ToArray()) + Text(texts.ToArray()) + crates[1].Name
            + (numbers is [3, .., 3]) + (new List<int> { 1, 2 } is [_, 2]);
    }

    public static string ObjectsWithANativeHalf()
    {
        var wisp = new Wisp();
        List<Creature> creatures = [wisp, wisp];
        List<object> things = [wisp, 1];
        List<Wisp> wisps = [wisp];
        Creature[] all = [.. creatures, .. wisps];
        int glow = 0;
        foreach (var creature in all.AsSpan()) glow += ((Wisp)creature).Glow;
        return $"{glow} {creatures.Contains(wisp)} {things.Contains(wisp)} {wisps.Contains(wisp)} "
            + $"{creatures[1] == wisp} {Pair(wisp)[1].Glow}";

        static List<T> Pair<T>(T item) => [item, item];
    }

    public static async Task<string> Awaited()
    {
        List<Crate> crates = [new("one"), await Later(), .. new[] { await Later() }];
        return Text(crates);

        static async Task<Crate> Later()
        {
            await Task.Yield();
            return new Crate("late");
        }
    }

    public static string Appended()
    {
        var text = new StringBuilder();
        text.Append($"n={3,4}|{1.5f:0.00}|{Ware.Stone}|{new Crate("one")}|{new Price(Ware.Wood, 1, "x")}|{"s",-3}|{(string?)null}");
        text.AppendLine(CultureInfo.InvariantCulture, $"{2.5} {"abc".AsSpan(1)}").Append($"{text.Length}");
        return text.ToString();
    }

    private static string Text<T>(IEnumerable<T> items) => $"[{string.Join(",", items)}]";
}
