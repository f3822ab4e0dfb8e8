using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using System.Threading;
using System.Threading.Tasks;

namespace Cinderhold.Sample;

public interface IMeasured<TSelf> where TSelf : IMeasured<TSelf>
{
    static abstract TSelf Zero { get; }
    static abstract TSelf operator +(TSelf a, TSelf b);
    static virtual string Unit => "?";
}

public readonly record struct Meters(double Value) : IMeasured<Meters>
{
    public static Meters Zero => new(0);
    public static string Unit => "m";
    public static Meters operator +(Meters a, Meters b) => new(a.Value + b.Value);
}

public sealed record Crowd(int Heads) : IMeasured<Crowd>
{
    public static Crowd Zero => new(0);
    public static Crowd operator +(Crowd a, Crowd b) => new(a.Heads + b.Heads);
}

public interface IProducer<out T>
{
    T Make();
}

public interface IConsumer<in T>
{
    string Take(T item);
}

public sealed class Forge : IProducer<Ring>, IConsumer<Shape>
{
    public Ring Make() => new(2, 1);
    string IConsumer<Shape>.Take(Shape item) => "took a " + item.Name;
}

public class Animal
{
    public virtual Animal Clone() => new();
    public virtual string Sound() => "...";
    public string Call() => Sound();
}

public class Dog : Animal
{
    public override Dog Clone() => new();
    public override string Sound() => "wuff";
}

public class Puppy : Dog
{
    public new virtual string Sound() => "yip";
}

public sealed class Terrier : Puppy
{
    public override string Sound() => "YIP";
}

public static class Extensions
{
    public static T Also<T>(this T self, Action<T> action)
    {
        action(self);
        return self;
    }

    public static IEnumerable<(T Item, int Index)> Numbered<T>(this IEnumerable<T> items)
    {
        int i = 0;
        foreach (var item in items) yield return (item, i++);
    }

    public static void Deconstruct(this string text, out char first, out string rest) => (first, rest) = (text[0], text[1..]);
}

public static class Order
{
    public static readonly StringBuilder Log = new();

    public static int Note(string text)
    {
        Log.Append(text).Append(' ');
        return text.Length;
    }
}

public class Early
{
    public static int First = Order.Note("Early.First");
    public int Own = Order.Note("Early.Own");
    static Early() => Order.Note("Early()");
    public Early() => Order.Note("new Early");
}

public class Late : Early
{
    public static int Second = Order.Note("Late.Second");
    public int Mine = Order.Note("Late.Mine");
    static Late() => Order.Note("Late()");
    public Late() => Order.Note("new Late");
    public static void Touch() => Order.Note("touched");
}

/// <summary>The less usual parts of the language.</summary>
public static class Language
{
    private static T Total<T>(IEnumerable<T> items) where T : IMeasured<T>
    {
        var total = T.Zero;
        foreach (var item in items) total += item;
        return total;
    }

    private static string UnitOf<T>() where T : IMeasured<T> => T.Unit;

    private static T Sum<T>(params T[] numbers) where T : INumber<T>
    {
        var sum = T.Zero;
        foreach (var n in numbers) sum += n;
        return sum / T.CreateChecked(numbers.Length);
    }

    public static string StaticInterfaces() =>
        $"{Total([new Meters(1.5), new Meters(2)])} {Total([new Crowd(3), new Crowd(4)])} {UnitOf<Meters>()}{UnitOf<Crowd>()} " +
        $"{Sum(1, 2, 6)} {Sum(1.0, 2.0)} {Sum(2.5m, 3.5m)}";

    public static string Variance()
    {
        var forge = new Forge();
        IProducer<IShape> producer = forge;
        IConsumer<Circle> consumer = forge;
        Func<Circle> circles = () => new Circle(1);
        Func<object> objects = circles;
        Action<object> any = o => Order.Note(o.GetType().Name);
        Action<string> texts = any;
        texts("x");
        IEnumerable<object> names = new List<string> { "a", "b" };
        object[] array = new string[] { "s" };
        string fault = "none";
        try
        {
            array[0] = 5;
        }
        catch (ArrayTypeMismatchException)
        {
            fault = "mismatch";
        }
        return $"{producer.Make().Name} {consumer.Take(new Circle(2))} {objects() is Circle} {names.Count()} {fault} " +
            $"{producer is IProducer<Shape>} {(object)forge is IProducer<string>}";
    }

    public static string Hiding()
    {
        Animal dog = new Dog(), puppy = new Puppy(), terrier = new Terrier();
        return $"{dog.Call()} {puppy.Call()} {((Puppy)puppy).Sound()} {terrier.Sound()} {((Puppy)terrier).Sound()} {terrier.Clone().GetType().Name}";
    }

    public static string Statics()
    {
        Order.Log.Clear();
        Order.Note("start");
        Late.Touch();
        _ = new Late();
        return Order.Log.ToString();
    }

    public static string Leaving()
    {
        var text = new StringBuilder();
        for (int i = 0; i < 4; i++)
        {
            try
            {
                try
                {
                    if (i == 1) continue;
                    if (i == 2) throw new InvalidOperationException("two");
                    if (i == 3) return text.Append("out").ToString();
                    text.Append("body ");
                }
                finally
                {
                    text.Append("inner").Append(i).Append(' ');
                    try
                    {
                        if (i == 2) throw new BurntException("replaced", 3);
                    }
                    catch (BurntException e) when (e.Degree > 5)
                    {
                        text.Append("never");
                    }
                    finally
                    {
                        text.Append("innermost ");
                    }
                }
            }
            catch (Exception e)
            {
                text.Append(e.Message).Append(' ');
                try
                {
                    throw new AggregateException("wrapped", e);
                }
                catch (AggregateException a) when (Filter(a, text))
                {
                    text.Append(a.InnerException == e).Append(' ');
                }
            }
            finally
            {
                text.Append("outer").Append(i).Append(' ');
            }
        }
        return "end";
    }

    private static bool Filter(Exception e, StringBuilder text)
    {
        text.Append("asked ");
        return e.InnerException != null;
    }

    public static string Rethrowing()
    {
        try
        {
            try
            {
                _ = Enumerable.Range(0, 3).Select(n => 6 / (n - 1)).ToList();
                return "no";
            }
            catch (Exception e)
            {
                Order.Note(e.GetType().Name);
                throw;
            }
        }
        catch (DivideByZeroException e) when (e.StackTrace != null)
        {
            return "again";
        }
    }

    public static string Spans()
    {
        int[] numbers = [1, 2, 3, 4, 5];
        Span<int> middle = numbers.AsSpan(1, 3);
        middle[0] = 20;
        middle[1] += 5;
        ref int last = ref middle[^1];
        last = 40;
        ReadOnlySpan<char> text = "key = value".AsSpan();
        int at = text.IndexOf('=');
        ReadOnlySpan<int> constants = [7, 8, 9];
        int sum = 0;
        foreach (int n in constants) sum += n;
        middle.Reverse();
        return $"{string.Join(",", numbers)} {text[..at].Trim().ToString()}|{text[(at + 1)..].Trim()} {sum} {constants.Contains(8)} " +
            $"{Longest("a", "bbb", "cc")} {string.Concat("a", "b", "c", "d", "e")} {'x' + "y" + 'z'}";
    }

    private static string Longest(params ReadOnlySpan<string> words)
    {
        string longest = "";
        foreach (string word in words) longest = word.Length > longest.Length ? word : longest;
        return longest;
    }

    public static string Nullables()
    {
        int? a = 5, none = null;
        DateTime? date = new DateTime(2026, 3, 4);
        decimal? price = 2.5m;
        Tag? tag = new Tag { Text = "t" };
        Tag? noTag = null;
        bool? maybe = a > none;
        object? boxed = a, empty = none;
        int total = 0;
        foreach (int? n in new int?[] { 1, null, 3 }) total += n ?? 10;
        return $"{a + 1} {a + none is null} {a * 2 ?? 0} {none ?? 7} {maybe} {date?.Year} {price * 2} " +
            $"{tag?.Text}{noTag?.Text}{noTag is null}{tag!.Value.Count} {boxed is int}{empty is null} {total} " +
            $"{none.GetValueOrDefault(3)} {a == 5}{a != null}{none == null}";
    }

    public static string Library()
    {
        var culture = CultureInfo.InvariantCulture;
        var date = new DateTime(2026, 12, 24, 18, 30, 0).AddDays(3).AddHours(-20);
        var span = date - new DateTime(2026, 12, 1);
        var match = Regex.Match("level marsh-07 cleared", @"(?<map>\w+)-(?<n>\d+)");
        string replaced = Regex.Replace("a1b22", @"\d+", m => $"<{m.Value.Length}>");
        byte[] bytes = Encoding.UTF8.GetBytes("Äsh");
        var guid = new Guid("6f9619ff-8b86-d011-b42d-00c04fc964ff");
        var random = new Random(12);
        var big = BigInteger.Pow(2, 100) + 1;
        var vector = Vector3.Normalize(new Vector3(3, 0, 4)) + Vector3.UnitY;
        vector.X *= 10;
        var lazy = new Lazy<string>(() => "lazy");
        return string.Join(" ", date.ToString("yyyy-MM-dd HH:mm", culture), span.TotalHours.ToString(culture),
            span.ToString(@"d\.hh"), match.Groups["map"].Value, match.Groups["n"], replaced,
            bytes.Length, BitConverter.ToString(bytes), guid.ToString()[..8], random.Next(1000) == new Random(12).Next(1000),
            big, vector, lazy.Value, Convert.ToInt32("ff", 16), Convert.ToBase64String(bytes),
            1234567.891.ToString("N1", culture), (0.1 + 0.2).ToString("R", culture), HashCode.Combine(1, 2) == HashCode.Combine(1, 2),
            Math.Round(2.5), Math.Clamp(7, 1, 5), MathF.Abs(-2f), int.MaxValue.ToString("X"));
    }

    public static string Shapes2()
    {
        var (first, rest) = "hello";
        var numbered = "abc".Numbered().Where(p => p.Index != 1).Select(p => $"{p.Item}{p.Index}");
        var list = new List<int> { 3, 1 }.Also(l => l.Add(2)).Also(l => l.Sort());
        int[,] table = { { 1, 2, 3 }, { 4, 5, 6 } };
        ref int cell = ref table[1, 2];
        cell *= 7;
        var tags = new Tag[2];
        ref Tag second = ref tags[1];
        second.Text = "ref";
        second.At.X = 8;
        tags[0] = second with { Count = 3 };
        string label = list switch
        {
            [] => "empty",
            [var only] => "one " + only,
            [1, .., > 2 and var end] => "to " + end,
            _ => "other",
        };
        int i = 0;
    again:
        if (++i < 5) goto again;
        checked
        {
            try
            {
                byte b = (byte)(i * 100);
                label += b;
            }
            catch (OverflowException)
            {
                label += " overflow";
            }
        }
        return $"{first}{rest} {string.Join("", numbered)} {string.Join("", list)} {table[1, 2]} " +
            $"{tags[0].At}{tags[0].Text}{tags[1].Count} {label} {Power(3)} {nameof(Language)} {Caller()}";

        static int Power(int n, int by = 2) => by == 0 ? 1 : n * Power(n, by - 1);
        static string Caller([CallerMemberName] string name = "") => name;
    }

    public static string Generics()
    {
        var pair = new Pair<string, Pair<int, Season>>("a", new Pair<int, Season>(1, Season.Winter));
        var made = Make<Crate<int>>();
        made.Items.Add(4);
        return $"{pair} {Make<StringBuilder>().Length} {made.Items.Count} {Crate<string>.Made}{Crate<int>.Made} " +
            $"{Describe(3)}{Describe("x")}{Describe(Season.Autumn)}{Describe(new Point(1, 2))}{Describe<object?>(null)} {Swap(("a", 1))} " +
            $"{default(Pair<int, int>)} {typeof(Pair<int, string>).Name} {Max("pear", "fig", "plum")}";
    }

    private static T Make<T>() where T : new() => new();

    private static string Describe<T>(T value) => value switch
    {
        null => "null",
        int => "int",
        Enum e => e.ToString(),
        IComparable<T> c when c.CompareTo(value) == 0 => "comparable",
        _ => typeof(T).Name,
    };

    private static (T2, T1) Swap<T1, T2>((T1, T2) pair) => (pair.Item2, pair.Item1);

    private static T Max<T>(params IEnumerable<T> items) where T : IComparable<T> => items.Aggregate((a, b) => a.CompareTo(b) > 0 ? a : b);

    public static async Task<string> Cancelling()
    {
        var text = new StringBuilder();
        using var source = new CancellationTokenSource();
        // Either callback may come first, depending on the threads.
        bool told = false;
        using var registration = source.Token.Register(() => told = true);
        var waiting = Wait(source.Token, text);
        source.Cancel();
        try
        {
            await waiting;
        }
        catch (OperationCanceledException)
        {
            text.Append(told ? "told, cancelled " : "cancelled ");
        }
        var completion = new TaskCompletionSource<int>();
        var sum = Add(completion.Task, ValueTask.FromResult(4));
        completion.SetResult(3);
        text.Append(await sum);
        var locked = new object();
        int count = 0;
        lock (locked) count++;
        await using (new Closing(text)) text.Append(" open");
        return text.Append(count).ToString();
    }

    private static async Task Wait(CancellationToken token, StringBuilder text)
    {
        try
        {
            await Task.Delay(Timeout.Infinite, token);
        }
        finally
        {
            text.Append("finally ");
        }
    }

    private static async ValueTask<int> Add(Task<int> a, ValueTask<int> b) => await a.ConfigureAwait(false) + await b;

    private sealed class Closing(StringBuilder text) : IAsyncDisposable
    {
        public async ValueTask DisposeAsync()
        {
            await Task.Yield();
            text.Append(" closed ");
        }
    }
}

public readonly record struct Pair<TFirst, TSecond>(TFirst First, TSecond Second);

public sealed class Crate<T>
{
    public static int Made;

    public Crate() => Made++;

    public List<T> Items { get; } = [];
}
