using System.Collections.Generic;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Collects log lines of worker threads and prints them on the main thread once a frame.</summary>
public class DThread : Component
{
    private const string tag = "Thread";

    private readonly Lock _lock = new();
    private readonly Queue<ThreadLogInfo> m_ThreadLogQueue = [];

    public readonly record struct ThreadLogInfo(LogKind m_LogType, string? m_LogInfo);

    public static DThread? Instance { get; private set; }

    public static void ResetStatic() => Instance = null;

    public void Enqueue(LogKind kind, string? text)
    {
        lock (_lock) m_ThreadLogQueue.Enqueue(new ThreadLogInfo(kind, text));
    }

    /// <summary>Queues a line. Without an instance of this component, the line is printed at once.</summary>
    internal static void Relay(LogKind kind, string? text)
    {
        if (Instance is { } relay) relay.Enqueue(kind, text);
        else Log.Write(kind, tag, text ?? "");
    }

    protected void OnCreated() => Instance = this;

    protected void OnFrame()
    {
        while (TryDequeue(out var line)) Log.Write(line.m_LogType, tag, line.m_LogInfo ?? "");
    }

    private bool TryDequeue(out ThreadLogInfo line)
    {
        lock (_lock) return m_ThreadLogQueue.TryDequeue(out line);
    }
}
