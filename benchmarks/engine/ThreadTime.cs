using System.Runtime.InteropServices;

namespace Cinderhold.Benchmarks;

/// <summary>The processor time of the current thread, without other programs and threads that draw pixels.</summary>
internal static class ThreadTime
{
    private const int ThreadClock = 3;

    private struct Moment
    {
        public long Seconds, Nanoseconds;
    }

    public static double Now
    {
        get
        {
            clock_gettime(ThreadClock, out var now);
            return now.Seconds + now.Nanoseconds * 1e-9;
        }
    }

    [DllImport("libc")] private static extern int clock_gettime(int clock, out Moment now);
}
