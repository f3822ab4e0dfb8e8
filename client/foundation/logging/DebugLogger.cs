using System;
using System.Globalization;

namespace Cinderhold;

/// <summary>Logs with the time and the name of the caller in front.</summary>
public static partial class DebugLogger
{
    public enum PlatformOption
    {
        None = 0,
        Editor = 1,
        Android = 2,
        iOS = 4,
        MobileOnly = 6,
        ReleasePackage = 8,
        ReleaseOnly = 8,
        All = 15,
    }

    public enum RuntimeOption
    {
        None = 0,
        HotFix = 1,
        OverAll = 2,
        All = 3,
    }

    [Flags]
    public enum FormatOption
    {
        None = 0,
        LocalTime = 1,
        CallerInfo = 2,
        Full = 3,
    }

    public static void LogError(
        string? msg, string? callerInfo, PlatformOption platformOption = PlatformOption.Editor, RuntimeOption runtimeOption = RuntimeOption.None,
        FormatOption formatOption = FormatOption.Full, bool useOutputLogger = false,
        OutputLogger.LoggingTarget target = OutputLogger.LoggingTarget.Runtime, OutputLogger.LogLevel logLevel = OutputLogger.LogLevel.Error) =>
        D.terror(target.ToString(), FormatMsg(msg, callerInfo, formatOption));

    private static string FormatMsg(string? msg, string? callerInfo, FormatOption option)
    {
        string time = option.HasFlag(FormatOption.LocalTime)
            ? string.Create(CultureInfo.InvariantCulture, $"[{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff}]")
            : "";
        return time + (option.HasFlag(FormatOption.CallerInfo) ? $"[{callerInfo}]: " : "") + msg;
    }
}
