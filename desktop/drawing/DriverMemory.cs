using System;
using System.Runtime.InteropServices;

namespace Cinderhold.Desktop;

/// <summary>
/// A driver that draws without a card takes megabytes from the C library for every picture, and frees them after it. Left
/// to itself the library hands them back to the system, which must then find and clear two thousand pages a frame.
/// </summary>
internal static class DriverMemory
{
    private const int M_TRIM_THRESHOLD = -1, M_MMAP_THRESHOLD = -3;
    private const int MostKept = 32 << 20, LargestPiece = 8 << 20;

    /// <summary>From now on, what one picture freed is there for the next.</summary>
    public static void KeepBetweenFrames()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            mallopt(M_TRIM_THRESHOLD, MostKept);
            mallopt(M_MMAP_THRESHOLD, LargestPiece);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, without these settings.
        }
    }

    [DllImport("libc")] private static extern int mallopt(int what, int value);
}
