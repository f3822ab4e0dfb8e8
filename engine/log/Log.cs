using System;
using System.Linq;

namespace Cinderhold.Engine;

public enum LogKind { Error, Assert, Warning, Info, Exception }

/// <summary>The engine's log. It writes to the console and to its listeners, possibly from several threads at once.</summary>
public static class Log
{
    /// <summary>Raised for every line with its text, its origin and its kind.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static bool Enabled { get; set; } = true;

    /// <summary>The least important kind that is logged; <see cref="LogKind.Info"/> logs everything.</summary>
    public static LogKind Filter { get; set; } = LogKind.Info;

    /// <summary>Decides by text and kind which lines the console shows. Listeners such as the log file still receive everything.</summary>
    public static Func<string, LogKind, bool> IsPrinted { get; set; } = static (_, _) => true;

    public static void Info(string text, object? about = null) => Write(LogKind.Info, text, about);
    public static void Warning(string text, object? about = null) => Write(LogKind.Warning, text, about);
    public static void Error(string text, object? about = null) => Write(LogKind.Error, text, about);

    public static void Exception(Exception exception, object? about = null) =>
        Write(LogKind.Exception, $"{exception.GetType().Name}: {exception.Message}", about, StackOf(exception));

    /// <summary>Logs a line with a tag that names its source.</summary>
    public static void Write(LogKind kind, string tag, string text) => Write(kind, $"{tag}: {text}", about: null);

    // The interpreter stores the stack of the scripts in the exception's data.
    private static string StackOf(Exception exception) => string.Join('\n', exception.Data.Values.Cast<object?>().Append(exception.StackTrace));

    private static void Write(LogKind kind, string text, object? about, string? stack = null)
    {
        if (!Enabled || kind != LogKind.Exception && kind > Filter) return;
        if (about != null) text = $"{text} [{about}]";
        stack ??= kind == LogKind.Info || Written == null ? "" : Environment.StackTrace;
        var output = kind == LogKind.Info ? Console.Out : Console.Error;
        if (IsPrinted(text, kind)) output.WriteLine(kind == LogKind.Exception ? $"{text}\n{stack}" : text);
        // A failing listener is reported on the console only, since another logged line would make it fail again.
        Guarded.Call(Written, (text, stack, kind), static (listener, line) => listener(line.text, line.stack, line.kind),
            failed: static exception => Console.Error.WriteLine(exception));
    }
}
