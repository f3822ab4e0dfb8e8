using System;
using System.Collections.Generic;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Manages the log channels, one for each tag, and has short methods for the channel "Default".</summary>
public static class D
{
    /// <summary>The stored setting with a tag for the log lines of a single developer.</summary>
    public const string PersonalTagSetting = "PersonalLogTag";

    internal static readonly Lock RegistryLock = new();

    private static readonly Dictionary<string, Debugger> s_RegistedDebugger = [];
    private static readonly Debugger _D;

    /// <summary>The id of the main thread, which is the first to use this class.</summary>
    public static int LimitTreadId;

    // A static constructor, since field initializers may run earlier and on another thread.
    static D()
    {
        _D = GetDebugger("Default");
        LimitTreadId = Environment.CurrentManagedThreadId;
    }

    public static Debugger GetDebugger(string tag)
    {
        ArgumentNullException.ThrowIfNull(tag);
        lock (RegistryLock)
        {
            if (s_RegistedDebugger.TryGetValue(tag, out var debugger)) return debugger;
            debugger = new Debugger().Tag(tag);
            s_RegistedDebugger.Add(tag, debugger);
            Debugger.AddDLogTag(tag);
            return debugger;
        }
    }

    /// <summary>Starts the log file and sets the colors of some channels.</summary>
    public static void InitLogCallback()
    {
        GMMod.LogInstance ??= new GMMod();
        GetDebugger("Alliance").ColorGreen();
        GetDebugger(StoredSettings.GetText(PersonalTagSetting, "Personal")).ColorBlue();
        GetDebugger("ActivityDebug").ColorCust(new Color(0, 0.7f, 0));
    }

    public static void warn(string? format, params object?[]? args)
    {
        lock (_D) _D.warn(format, args);
    }

    public static void error(string? format, params object?[]? args)
    {
        lock (_D) _D.error(format, args);
    }

    public static void twarn(string tag, string? format, params object?[]? args) => GetDebugger(tag).warn(format, args);

    public static void terror(string tag, string? format, params object?[]? args) => GetDebugger(tag).error(format, args);

    /// <summary>Has no effect in the released game.</summary>
    public static void log(string? format, params object?[]? args)
    {
    }

    /// <summary>Creates the channel. Prints nothing in the released game.</summary>
    public static void tlog(string tag, string? format, params object?[]? args) => GetDebugger(tag);

    /// <summary>Has no effect in the released game.</summary>
    public static void assert(bool condition, string? message = null, bool pauseOnFail = false)
    {
    }
}
