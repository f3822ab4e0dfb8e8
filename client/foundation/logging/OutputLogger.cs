using System;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>The logger that most of the game uses for errors. Lines from worker threads are printed by the main thread.</summary>
public static class OutputLogger
{
    /// <summary>The subject of a log line. Its name is the tag of the log channel.</summary>
    public enum LoggingTarget
    {
        Information = 0,
        Runtime = 1,
        Network = 2,
        Performance = 3,
        Debug = 4,
        Database = 5,
        Resource = 6,
        DataCount = 7,
        Guide = 8,
        Puzzle = 9,
    }

    public enum LogLevel
    {
        Debug = 0,
        Verbose = 1,
        Important = 2,
        Error = 3,
    }

    public class LogEntry
    {
        public LogLevel Level { get; set; }

        public LoggingTarget? Target { get; set; }

        public string? LoggerName { get; set; }

        public string? Message { get; set; }
    }

    public static void Error(string? message, LoggingTarget target = LoggingTarget.Runtime, LogLevel level = LogLevel.Error)
    {
        if (IsWorkerThread) DThread.Relay(LogKind.Error, message);
        else D.terror(target.ToString(), message);
    }

    public static void Error(Exception? exception, string? description, LoggingTarget target = LoggingTarget.Runtime,
        bool recursive = false) =>
        D.terror(target.ToString(), $"{description}\n ExceptionStackTrace \n {(exception == null ? "" : StackOf(exception))}");

    /// <summary>Has no effect on the main thread.</summary>
    public static void Log(string? message, LoggingTarget target = LoggingTarget.Runtime, LogLevel level = LogLevel.Verbose)
    {
        if (IsWorkerThread) DThread.Relay(LogKind.Info, message);
    }

    /// <summary>Has no effect.</summary>
    public static void Log(string? message, string? className, string? functionName,
        LoggingTarget target = LoggingTarget.Runtime, LogLevel level = LogLevel.Verbose)
    {
    }

    /// <summary>Has no effect.</summary>
    public static void LogPrint(string? message, LoggingTarget target = LoggingTarget.Runtime,
        LogLevel level = LogLevel.Verbose)
    {
    }

    // An exception that a script has thrown and caught has no native stack.
    private static string StackOf(Exception exception) => exception.StackTrace ?? ScriptDomain.StackTraceOf(exception);

    private static bool IsWorkerThread =>
        D.LimitTreadId != 0 && D.LimitTreadId != Environment.CurrentManagedThreadId;
}
