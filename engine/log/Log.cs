using System;
using System.Linq;

namespace Cinderhold.Engine;

public enum LogKind { Error, Assert, Warning, Info, Exception }

/// <summary>The engine's log. It goes to the console, and to whoever listens, perhaps from several threads at once.</summary>
public static class Log
{
    /// <summary>Told of every line: its text, where it came from, and its kind.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static bool Enabled { get; set; } = true;

    /// <summary>Lines of lesser weight than this are left out: <see cref="LogKind.Info"/> lets all through.</summary>
    public static LogKind Filter { get; set; } = LogKind.Info;

    /// <summary>Keeps warnings and notes off the console; listeners such as the log file still get them.</summary>
    public static bool PrintsErrorsOnly { get; set; }

    public static void Info(string text, object? about = null) => Write(LogKind.Info, text, about);
    public static void Warning(string text, object? about = null) => Write(LogKind.Warning, text, about);
    public static void Error(string text, object? about = null) => Write(LogKind.Error, text, about);

    public static void Exception(Exception exception, object? about = null) =>
        Write(LogKind.Exception, $"{exception.GetType().Name}: {exception.Message}", about, StackOf(exception));

    /// <summary>A line with the tag of who writes it.</summary>
    public static void Write(LogKind kind, string tag, string text) => Write(kind, $"{tag}: {text}", about: null);

    // The interpreter keeps the lines of the scripts in an exception's data.
    private static string StackOf(Exception exception) => string.Join('\n', exception.Data.Values.Cast<object?>().Append(exception.StackTrace));

    private static void Write(LogKind kind, string text, object? about, string? stack = null)
    {
        if (!Enabled || kind != LogKind.Exception && kind > Filter) return;
        if (about != null) text = $"{text} [{about}]";
        stack ??= kind == LogKind.Info || Written == null ? "" : Environment.StackTrace;
        var output = kind == LogKind.Info ? Console.Out : Console.Error;
        if (!PrintsErrorsOnly || kind is not (LogKind.Info or LogKind.Warning)) output.WriteLine(kind == LogKind.Exception ? $"{text}\n{stack}" : text);
        // A listener's failure goes to the console alone: a line about it would make it fail again.
        Guarded.Call(Written, (text, stack, kind), static (listener, line) => listener(line.text, line.stack, line.kind),
            failed: static exception => Console.Error.WriteLine(exception));
    }
}
