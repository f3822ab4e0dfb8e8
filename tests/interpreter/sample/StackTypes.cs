using System;
using System.Globalization;
using System.Threading;

namespace Cinderhold.Sample;

/// <summary>Types that the runtime keeps on the stack, and for which the interpreter has replacements.</summary>
public static class StackTypes
{
    private static readonly Lock _gate = new();

    public static string TextInACulture() => string.Create(CultureInfo.InvariantCulture, $"{1.5f} of {7,3}");

    public static string SpansOfRanges()
    {
        int[] numbers = [1, 2, 3, 4];
        numbers.AsSpan(1..^1).Fill(7);
        numbers.AsSpan(^1)[0] = 9;
        return string.Join(",", numbers) + "watch".AsSpan(1..3).ToString() + "watch".AsSpan(^2).ToString();
    }

    public static string BareException() => new Exception().GetType().Name;

    public static string Locked()
    {
        string held;
        lock (_gate) held = $"{_gate.IsHeldByCurrentThread}";
        return held + _gate.IsHeldByCurrentThread;
    }
}
