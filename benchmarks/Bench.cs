using System;
using System.Diagnostics;
using System.Globalization;
using System.Linq;

namespace Cinderhold.Benchmarks;

/// <summary>
/// A benchmark that <c>./bench NAME</c> runs: "Components" becomes <c>./bench components</c>. Most figures are ratios to a simple
/// version that is measured in the same run, so they hardly depend on the machine.
/// </summary>
public abstract class Bench
{
    public string Name => GetType().Name.ToLowerInvariant();

    public abstract string About { get; }
    public abstract void Run();

    public static bool AnyShort { get; private set; }

    protected void AtMost(string figure, double value, double goal, string unit = "") => Print(figure, value, goal, "at most", unit, value <= goal);
    protected void AtLeast(string figure, double value, double goal, string unit = "") => Print(figure, value, goal, "at least", unit, value >= goal);

    /// <summary>Prints a figure without a goal.</summary>
    protected void Show(string figure, double value, string unit = "") => Console.WriteLine(Line(figure, value, unit));

    /// <summary>
    /// Returns the time of the first action relative to the second: the median of several rounds in which they alternate.
    /// </summary>
    protected static double Ratio(Action ours, Action plain, int rounds = 15)
    {
        ours();
        plain();
        var ratios = new double[rounds];
        for (int i = 0; i < rounds; i++)
        {
            double first = Seconds(ours);
            ratios[i] = first / Seconds(plain);
        }
        return ratios.Order().ElementAt(rounds / 2);
    }

    /// <summary>Returns the shortest processor time of several runs. Time that other programs use is not counted.</summary>
    protected static double BestSeconds(Action work, int rounds = 7)
    {
        work();
        double best = double.MaxValue;
        for (int i = 0; i < rounds; i++)
        {
            double start = ThreadTime.Now;
            work();
            best = Math.Min(best, ThreadTime.Now - start);
        }
        return best;
    }

    /// <summary>Returns the bytes that one run allocates on this thread, after a few runs to warm up.</summary>
    protected static double Bytes(Action work, int times = 20)
    {
        for (int i = 0; i < 3; i++) work();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++) work();
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / times;
    }

    private static double Seconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private void Print(string figure, double value, double goal, string side, string unit, bool reached)
    {
        AnyShort |= !reached;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{Line(figure, value, unit)}   goal {side} {goal:0.###}{unit}   {(reached ? "ok" : "short")}"));
    }

    private string Line(string figure, double value, string unit) =>
        string.Create(CultureInfo.InvariantCulture, $"{Name + ": " + figure,-52} {value,12:0.###}{unit}");
}
