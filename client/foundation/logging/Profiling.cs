using System;

namespace Framework.Utils;

/// <summary>Marks code for a profiler. The released game has none, so this has no effect.</summary>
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
