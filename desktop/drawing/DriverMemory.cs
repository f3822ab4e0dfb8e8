using System;
using System.Runtime.InteropServices;

namespace Cinderhold.Desktop;

/// <summary>
/// Keeps memory that the graphics driver frees. A software driver allocates megabytes for every frame; by default the C library
/// returns them to the system, which must then clear two thousand pages per frame.
/// </summary>
internal static class DriverMemory
{
    private const int M_TRIM_THRESHOLD = -1, M_MMAP_THRESHOLD = -3;
    private const int MostKept = 32 << 20, LargestPiece = 8 << 20;

    /// <summary>Makes the C library keep freed memory for later frames.</summary>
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
            // This C library does not have these settings.
        }
    }

    [DllImport("libc")] private static extern int mallopt(int what, int value);
}
