using System;
using System.Globalization;
using System.IO;

namespace Cinderhold.Services;

/// <summary>
/// The clock for the game's timers. Instead of waiting for a timer, the journey writes the number of seconds to skip to the file
/// that CINDERHOLD_SKIPPED names.
/// </summary>
public sealed class ServiceClock : TimeProvider
{
    private static readonly string? _skippedFile = Environment.GetEnvironmentVariable("CINDERHOLD_SKIPPED");

    public static ServiceClock Instance { get; } = new();

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UtcNow.AddSeconds(
        File.Exists(_skippedFile) ? long.Parse(File.ReadAllText(_skippedFile), CultureInfo.InvariantCulture) : 0);
}
