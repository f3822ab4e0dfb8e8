using System;

namespace Framework.Utils;

/// <summary>Marks what a profiler is to measure; the released game has none.</summary>
public static class Profiling
{
    public readonly struct ProfilingData : IDisposable
    {
        public void Dispose()
        {
        }
    }

    public static ProfilingData Sample(string name) => default;
}
