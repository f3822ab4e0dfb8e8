using System;
using System.Globalization;
using System.IO;

namespace Cinderhold.Services;

/// <summary>
/// The time by which the services judge the game's timers. The journey does not wait for them: it writes how many seconds
/// it has skipped into the file that CINDERHOLD_SKIPPED names.
/// </summary>
public sealed class ServiceClock : TimeProvider
{
    private static readonly string? _skippedFile = Environment.GetEnvironmentVariable("CINDERHOLD_SKIPPED");

    public static ServiceClock Instance { get; } = new();

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UtcNow.AddSeconds(
        File.Exists(_skippedFile) ? long.Parse(File.ReadAllText(_skippedFile), CultureInfo.InvariantCulture) : 0);
}
