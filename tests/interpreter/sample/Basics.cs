using System;
using System.Collections.Generic;
using System.Text;

namespace Cinderhold.Sample;

/// <summary>Numbers, texts, arrays and the statements of the language.</summary>
public static class Basics
{
    private static int _counter = 5;
    private static readonly int[] _primes = [2, 3, 5, 7, 11, 13];
    private static readonly string[] _names = ["ash", "ember", "cinder"];

    public static int Fib(int n) => n < 2 ? n : Fib(n - 1) + Fib(n - 2);

    public static string Arithmetic()
    {
        var text = new StringBuilder();
        int a = 17, b = -5;
        text.Append(a + b).Append(' ').Append(a - b).Append(' ').Append(a * b).Append(' ').Append(a / b).Append(' ').Append(a % b).Append('\n');
        text.Append(a & b).Append(' ').Append(a | b).Append(' ').Append(a ^ b).Append(' ').Append(~a).Append(' ')
            .Append(b >> 1).Append(' ').Append((int)((uint)b >> 28)).Append(' ').Append(a << 3).Append('\n');
        long big = 1L << 40;
        ulong huge = ulong.MaxValue - 3;
        text.Append(big * 3 - a).Append(' ').Append(huge / 7).Append(' ').Append(huge > (ulong)big).Append(' ').Append(big >> 35).Append('\n');
        double d = 10.0 / 3;
        float f = 10f / 3;
        text.Append(d.ToString("F6")).Append(' ').Append(f.ToString("F6")).Append(' ').Append((int)d).Append(' ')
            .Append((long)(d * 1e9)).Append(' ').Append(Math.Sqrt(2).ToString("F9")).Append('\n');
        double nan = double.NaN, other = nan;
        text.Append(nan < 1).Append(nan >= 1).Append(!(nan < 1)).Append(nan == other).Append(nan != other).Append('\n');
        byte small = 250;
        small += 10;
        sbyte signed = (sbyte)small;
        short s = (short)(signed - 32770);
        ushort u = (ushort)s;
        char c = 'a';
        c++;
        text.Append(small).Append(' ').Append(signed).Append(' ').Append(s).Append(' ').Append(u).Append(' ').Append(c).Append('\n');
        try
        {
            text.Append(checked(int.MaxValue + a));
        }
        catch (OverflowException)
        {
            text.Append("overflow\n");
        }
        try
        {
            text.Append(a / (b + 5));
        }
        catch (DivideByZeroException)
        {
            text.Append("division by zero\n");
        }
        decimal money = 19.99m;
        money = money * 3 + 0.03m;
        text.Append(money).Append(' ').Append(money > 60m).Append(' ').Append((int)money);
        return text.ToString();
    }

    public static string Texts()
    {
        string name = _names[1];
        int n = 42;
        double part = 0.125;
        string text = $"{name} has {n} of {part:P1}, {n,6}|{n,-6}|{n:X4} {(n > 40 ? "many" : "few")}";
        text += '\n' + name + '-' + n + '-' + true + '-' + 'x' + null;
        text += "\n" + string.Join(", ", _names) + " " + name.ToUpperInvariant().Substring(1, 3) + " " + name.IndexOf('b') + " " + name.Replace("em", "am");
        text += "\n" + string.Format("{0} {1} {2}", n, name, part);
        text += "\n" + (name == "ember") + (name != "ember") + name.Equals("EMBER", StringComparison.OrdinalIgnoreCase)
            + string.IsNullOrEmpty("") + name.Length;
        foreach (char c in "Hi!") text += (int)c + ";";
        string[] parts = "a=1;b=2;;c=3".Split(';', StringSplitOptions.RemoveEmptyEntries);
        foreach (string p in parts) text += p.Split('=')[1];
        return text;
    }

    public static string Loops()
    {
        int sum = 0;
        for (int i = 0; i < 20; i++)
        {
            if (i % 3 == 0) continue;
            if (i > 15) break;
            sum += i;
        }
        int j = 10;
        while (j-- > 0) sum ^= j;
        do sum++; while (sum < 100);
        foreach (int prime in _primes) sum += prime * prime;
        int[,] grid = new int[3, 4];
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 4; x++) grid[y, x] = x * y;
        }
        grid[2, 3] += 10;
        int total = 0;
        foreach (int cell in grid) total += cell;
        int[][] jagged = [[1, 2], [3], []];
        foreach (var row in jagged) total += row.Length;
        _counter += total;
        Array.Sort(jagged, (p, q) => p.Length.CompareTo(q.Length));
        return $"{sum} {total} {_counter -= total} {jagged[0].Length}{jagged[2].Length} {grid.GetLength(1)}";
    }

    public static string Choices()
    {
        var text = new StringBuilder();
        for (int i = -1; i < 8; i++)
        {
            switch (i)
            {
                case 0: text.Append("zero "); break;
                case 1:
                case 2: text.Append("small "); break;
                case 5: goto case 0;
                case 6: text.Append("six "); break;
                default: text.Append("? "); break;
            }
        }
        foreach (string word in (string[])["ash", "oak", "elm", "ember", "yew", "fir", "pine", "none"])
        {
            text.Append(word switch
            {
                "ash" => 1,
                "oak" => 2,
                "elm" => 3,
                "yew" => 4,
                "fir" => 5,
                "pine" => 6,
                "ember" => 7,
                _ => 0,
            });
        }
        object[] things = [1, "two", 3.5, null!, new int[] { 1, 2 }, 'c', -7, new List<int> { 4, 5 }];
        foreach (object? thing in things)
        {
            text.Append(' ').Append(thing switch
            {
                null => "null",
                int and < 0 => "negative",
                int n when n > 0 => "positive " + n,
                string { Length: 3 } s => "text " + s,
                double d => "real " + d.ToString("F1"),
                int[] { Length: > 1 } array => "array " + array[1],
                List<int> and [4, .. var rest] => "list " + rest.Count,
                _ => "other",
            });
        }
        return text.ToString();
    }

    public static string References()
    {
        int a = 1, b = 2;
        Swap(ref a, ref b);
        Split("left:right", out string left, out string right);
        int[] numbers = [5, 6, 7];
        ref int middle = ref numbers[1];
        middle *= 10;
        Swap(ref numbers[0], ref numbers[2]);
        int.TryParse("123", out int parsed);
        bool failed = int.TryParse("12x", out int none);
        return $"{a}{b} {left}|{right} {string.Join(",", numbers)} {parsed} {failed}{none}";
    }

    private static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    private static void Split(string text, out string left, out string right)
    {
        int at = text.IndexOf(':');
        left = text[..at];
        right = text[(at + 1)..];
    }
}
