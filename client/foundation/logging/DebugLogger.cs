/*
 * Puts the time and the caller in front of warnings and errors and passes them to the channels of
 * D. The Format variants fill in the arguments first and then call their plain counterparts, which
 * build the line in FormatMsg. The name of the logging target serves as the channel's tag.
 * OverrideFormatOption is shared static state that changes the prefixes of all later lines until
 * it is reset.
 */
using System;
using System.Globalization;

namespace Cinderhold;

/// <summary>Logs lines that begin with the time and the caller's name.</summary>
public static class DebugLogger
{
    public enum RuntimeOption
    {
        None = 0,
        HotFix = 1,
        OverAll = 2,
        /// <summary>
        /// Combines the bits of HotFix and OverAll (1 + 2).
        /// </summary>
        All = 3,
    }

    public enum PlatformOption
    {
        None = 0,
        Editor = 1,
        Android = 2,
        iOS = 4,
        /// <summary>
        /// Combines the bits of Android and iOS (2 + 4).
        /// </summary>
        MobileOnly = 6,
        ReleasePackage = 8,
        /// <summary>
        /// The same value as ReleasePackage, so the two cannot be told apart at run time.
        /// </summary>
        ReleaseOnly = 8,
        /// <summary>
        /// The sum of the four single bits 1, 2, 4 and 8. A new platform needs the next bit, and
        /// this value has to grow with it.
        /// </summary>
        All = 15,
    }

    [Flags]
    public enum FormatOption
    {
        None = 0,
        LocalTime = 1,
        CallerInfo = 2,
        Full = 3,
    }

    /// <summary>
    /// These constants are defaults of optional parameters, which the compiler copies into each
    /// calling assembly. After a change, callers must be compiled again to use the new value.
    /// </summary>
    public const RuntimeOption DEFAULT_RUNTIME_OPTION = RuntimeOption.None;
    public const PlatformOption DEFAULT_PLATFORM_OPTION = PlatformOption.Editor;
    public const FormatOption DEFAULT_FORMAT_OPTION = FormatOption.Full;
    /// <summary>
    /// Time, caller and message in this order. A part that is switched off is passed as an empty
    /// string, so no gap remains.
    /// </summary>
    public const string FORMAT_OVERVIEW = "{0}{1}{2}";
    public const string FORMAT_LOCAL_TIME = "[{0:yyyy-MM-dd HH:mm:ss.fff}]";
    public const string FORMAT_CALLER_INFO = "[{0}]: ";

    // Only the format affects the output. The other settings are stored for code that uses them.
    public static bool Enabled = true;
    public static RuntimeOption OverrideRuntimeOption;
    public static PlatformOption OverridePlatformOption;
    /// <summary>
    /// None means that each call's own option applies. An override can therefore choose the
    /// prefixes but cannot remove both of them.
    /// </summary>
    public static FormatOption OverrideFormatOption;

    /// <summary>
    /// Puts the static settings back to their initial values, so that an override does not outlast
    /// a restart of the game's state.
    /// </summary>
    public static void ResetStatic()
    {
        Enabled = true;
        OverrideRuntimeOption = RuntimeOption.None;
        OverridePlatformOption = PlatformOption.None;
        OverrideFormatOption = FormatOption.None;
    }

    /// <summary>
    /// With the default target, the line goes to the channel "Runtime", which D creates on first
    /// use.
    /// </summary>
    public static void LogWarning(string? msg, string? callerInfo,
        PlatformOption platformOption = DEFAULT_PLATFORM_OPTION, RuntimeOption runtimeOption = DEFAULT_RUNTIME_OPTION,
        FormatOption formatOption = DEFAULT_FORMAT_OPTION, bool useOutputLogger = false,
        OutputLogger.LoggingTarget target = OutputLogger.LoggingTarget.Runtime,
        OutputLogger.LogLevel logLevel = OutputLogger.LogLevel.Verbose) =>
        D.twarn(target.ToString(), FormatMsg(msg, callerInfo, formatOption));

    /// <summary>
    /// The arguments are formatted with the current culture. Too few of them for the placeholders
    /// throw a FormatException before anything is logged.
    /// </summary>
    public static void LogWarningFormat(string format, object?[] args, string? callerInfo,
        PlatformOption platformOption = DEFAULT_PLATFORM_OPTION, RuntimeOption runtimeOption = DEFAULT_RUNTIME_OPTION,
        FormatOption formatOption = DEFAULT_FORMAT_OPTION, bool useOutputLogger = false,
        OutputLogger.LoggingTarget target = OutputLogger.LoggingTarget.Runtime,
        OutputLogger.LogLevel logLevel = OutputLogger.LogLevel.Verbose) =>
        LogWarning(string.Format(format, args), callerInfo, platformOption, runtimeOption, formatOption, useOutputLogger, target, logLevel);

    /// <summary>
    /// Takes the same path as LogWarning but ends in D.terror, so the line has the kind of an error
    /// whatever logLevel says.
    /// </summary>
    public static void LogError(string? msg, string? callerInfo,
        PlatformOption platformOption = DEFAULT_PLATFORM_OPTION, RuntimeOption runtimeOption = DEFAULT_RUNTIME_OPTION,
        FormatOption formatOption = DEFAULT_FORMAT_OPTION, bool useOutputLogger = false,
        OutputLogger.LoggingTarget target = OutputLogger.LoggingTarget.Runtime,
        OutputLogger.LogLevel logLevel = OutputLogger.LogLevel.Error) =>
        D.terror(target.ToString(), FormatMsg(msg, callerInfo, formatOption));

    /// <summary>
    /// As in LogWarningFormat, a format that does not fit its arguments throws here instead of
    /// logging the error.
    /// </summary>
    public static void LogErrorFormat(string format, object?[] args, string? callerInfo,
        PlatformOption platformOption = DEFAULT_PLATFORM_OPTION, RuntimeOption runtimeOption = DEFAULT_RUNTIME_OPTION,
        FormatOption formatOption = DEFAULT_FORMAT_OPTION, bool useOutputLogger = false,
        OutputLogger.LoggingTarget target = OutputLogger.LoggingTarget.Runtime,
        OutputLogger.LogLevel logLevel = OutputLogger.LogLevel.Error) =>
        LogError(string.Format(format, args), callerInfo, platformOption, runtimeOption, formatOption, useOutputLogger, target, logLevel);

    /// <summary>Has no effect in the released game.</summary>
    public static void Log(string? msg, string? callerInfo,
        PlatformOption platformOption = DEFAULT_PLATFORM_OPTION, RuntimeOption runtimeOption = DEFAULT_RUNTIME_OPTION,
        FormatOption formatOption = DEFAULT_FORMAT_OPTION, bool useOutputLogger = false,
        OutputLogger.LoggingTarget target = OutputLogger.LoggingTarget.Runtime,
        OutputLogger.LogLevel logLevel = OutputLogger.LogLevel.Verbose)
    {
    }

    /// <summary>Has no effect in the released game.</summary>
    public static void LogFormat(string format, object?[] args, string? callerInfo,
        PlatformOption platformOption = DEFAULT_PLATFORM_OPTION, RuntimeOption runtimeOption = DEFAULT_RUNTIME_OPTION,
        FormatOption formatOption = DEFAULT_FORMAT_OPTION, bool useOutputLogger = false,
        OutputLogger.LoggingTarget target = OutputLogger.LoggingTarget.Runtime,
        OutputLogger.LogLevel logLevel = OutputLogger.LogLevel.Verbose)
    {
    }

    /// <summary>
    /// With CallerInfo alone, the caller "Shop" and the message "closed" give "[Shop]: closed".
    /// With None and no override, the message comes back without a prefix.
    /// </summary>
    public static string FormatMsg(string? msg, string? callerInfo, FormatOption option)
    {
        if (OverrideFormatOption != FormatOption.None) option = OverrideFormatOption;
        // The invariant culture keeps the colons and the Gregorian year, which the user's culture
        // could replace.
        var time = option.HasFlag(FormatOption.LocalTime) ? string.Format(CultureInfo.InvariantCulture, FORMAT_LOCAL_TIME, DateTime.Now) : "";
        // A null caller still prints its brackets, as "[]: ".
        var caller = option.HasFlag(FormatOption.CallerInfo) ? string.Format(FORMAT_CALLER_INFO, callerInfo) : "";
        // The message is an argument here, so braces in it are copied unchanged, and null becomes
        // empty text.
        return string.Format(FORMAT_OVERVIEW, time, caller, msg);
    }
}
