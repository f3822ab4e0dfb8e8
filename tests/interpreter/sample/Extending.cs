using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Sample;

public static class Additions
{
    public static bool IsBlank(this string? text) => string.IsNullOrEmpty(text);

    public static int Outrun(this Guard guard, int speed, int times) => guard.Speed + speed * times;

    public static void AddTwice(this List<int> list, int number) => list.AddRange([number, number]);
}

/// <summary>Tests delegates of extension methods, whose target is the first argument.</summary>
public static class Extending
{
    private static event Action<int>? Counted;

    public static string As_delegates()
    {
        var list = new List<int> { 5 };
        string? nothing = null;
        Func<bool> isBlank = nothing.IsBlank, isWordBlank = "word".IsBlank, any = list.Any;
        Func<int, int, int> outrun = new Rider(4).Outrun;
        Func<int> most = list.Max;
        Counted += list.AddTwice;
        Counted?.Invoke(7);
        Counted -= list.AddTwice;
        Counted?.Invoke(8);
        return $"{isBlank()} {isWordBlank()} {any()} {outrun(2, 3)} {most()} {string.Join(',', list)} {Counted == null}";
    }
}
