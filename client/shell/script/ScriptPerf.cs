using System.Collections.Generic;
using System.Diagnostics;

namespace Cinderhold;

/// <summary>Performance counters for scripts, sorted by the longest time. Samples may come from any thread.</summary>
public static class ScriptPerf
{
    private static readonly Dictionary<string, PerfItem> eventPerf = [], clrTypesPerf = [], ilTypesPerf = [], ilMethodsPerf = [], timerPerf = [];
    private static Stopwatch? _watcher;

    public static void reset()
    {
        foreach (var table in (Dictionary<string, PerfItem>[])[eventPerf, clrTypesPerf, ilTypesPerf, ilMethodsPerf, timerPerf])
            lock (table) table.Clear();
        _watcher = Stopwatch.StartNew();
    }

    public static void ResetStatic() => reset();

    public static long GetNanoseconds() => (long)(Stopwatch.GetTimestamp() * 1_000_000_000.0 / Stopwatch.Frequency);

    public static void AddTimerPerf(string key, long time) => Add(timerPerf, key, time);
    public static void AddEventPerf(string key, long time) => Add(eventPerf, key, time);
    public static void AddILMethodPerf(string key, long time) => Add(ilMethodsPerf, key, time);

    public static List<PerfItem> GetTimerPerf() => List(timerPerf);
    public static List<PerfItem> GetEventPerf() => List(eventPerf);
    public static List<PerfItem> GetILMethodPerf() => List(ilMethodsPerf);

    private static void Add(Dictionary<string, PerfItem> table, string key, long time)
    {
        lock (table)
        {
            if (!table.TryGetValue(key, out var item)) table.Add(key, item = new PerfItem { key = key });
            item.AddTime(time);
        }
    }

    private static List<PerfItem> List(Dictionary<string, PerfItem> table)
    {
        List<PerfItem> items;
        lock (table) items = [.. table.Values];
        items.Sort((a, b) => b.maxTime.CompareTo(a.maxTime));
        return items;
    }
}
