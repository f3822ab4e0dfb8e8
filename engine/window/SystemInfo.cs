using System;
using System.IO;
using System.Linq;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>Information from the graphics driver.</summary>
public sealed record GraphicsCard(string Name, string Api, string Vendor, int MaxTextureSize, int MaxCubemapSize)
{
    // Reported by some drivers only; otherwise 0.
    public int Id { get; init; }
    public int VendorId { get; init; }
    public int MemoryMegabytes { get; init; }
    public bool IsMultiThreaded { get; init; }
}

/// <summary>Information about the machine, for logs and error reports.</summary>
public static class SystemInfo
{
    public static string OperatingSystem => RuntimeInformation.OSDescription;
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public static string Processor { get; } = FindProcessor();

    /// <summary>Set by the program that opens a window.</summary>
    public static GraphicsCard Graphics { get; set; } = new("none", "none", "none", 0, 0);

    /// <summary>The graphics memory used by the game, in bytes; 0 when the driver does not report it.</summary>
    public static long GraphicsMemoryInUse { get; set; }

    private static string FindProcessor()
    {
        const string cores = "/proc/cpuinfo";
        string? model = File.Exists(cores) ? File.ReadLines(cores).FirstOrDefault(line => line.StartsWith("model name", StringComparison.Ordinal)) : null;
        return model?[(model.IndexOf(':') + 1)..].Trim() ?? RuntimeInformation.ProcessArchitecture.ToString();
    }
}
