using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using Cinderhold.Engine;
using Framework.Utils;

namespace Cinderhold;

/// <summary>
/// Writes the log to a file and keeps the file of the previous run. The main thread only queues the lines; each file has a thread
/// that writes them.
/// </summary>
public class GMMod
{
    private const string logName = "gamelog.txt";
    private const string prelogName = "gamelog-pre.txt";
    private const string usingMsg = "usingMsgs.csv";

    private readonly string fullPath = Folders.Persistent + "/output";
    private string logFullPath = "";
    private string msgFullPath = "";

    private readonly AutoResetEvent _waitHandle = new(false), _waitHandle1 = new(false);
    private readonly ThreadSafeQueue<string> logStringList = new(), stackTraceList = new(), msgStringList = new();

    public GMMod() => InitGM();

    /// <summary>The instance created by <see cref="D.InitLogCallback"/>, which exists as long as the game runs.</summary>
    public static GMMod? LogInstance { get; set; }

    /// <summary>Adds a line to "usingMsgs.csv".</summary>
    public void WriteMsg(string text)
    {
        msgStringList.Enqueue(text);
        _waitHandle1.Set();
    }

    /// <summary>All lines of the present log file.</summary>
    public List<string> GetLogContent() => ReadLines(Path.Combine(fullPath, logName));

    private void InitGM()
    {
        try
        {
            Directory.CreateDirectory(fullPath);
            var log = fullPath + "/" + logName;
            if (File.Exists(log)) File.Move(log, fullPath + "/" + prelogName, overwrite: true);
            File.Create(log).Dispose();
            logFullPath = log;
            msgFullPath = fullPath + "/" + usingMsg;
            if (!File.Exists(msgFullPath)) File.Create(msgFullPath).Dispose();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure); // without its log files, the game still runs
        }

        Log.Written += HandleLog;
        StartWriter(Thread, "log file");
        StartWriter(Thread1, "message file");
    }

    private void HandleLog(string line, string stackTrace, LogKind kind)
    {
        if (!File.Exists(logFullPath)) return;
        logStringList.Enqueue(line);
        if (kind is LogKind.Error or LogKind.Exception) stackTraceList.Enqueue(stackTrace);
        _waitHandle.Set();
    }

    private void Thread() => Write(_waitHandle, () => logFullPath, logStringList, stackTraceList);

    private void Thread1() => Write(_waitHandle1, () => msgFullPath, msgStringList);

    private static void StartWriter(ThreadStart write, string name) =>
        new Thread(write) { IsBackground = true, Name = name }.Start();

    private static void Write(AutoResetEvent signal, Func<string> path, params ThreadSafeQueue<string>[] queues)
    {
        while (true)
        {
            signal.WaitOne();
            try
            {
                using var file = new StreamWriter(path(), append: true) { NewLine = "\n" };
                foreach (var queue in queues)
                    while (queue.Dequeue(out var line))
                        file.WriteLine(line);
            }
            catch (Exception)
            {
                // Logging this error would only bring it back here. The queued lines are written when the file is accessible again.
            }
        }
    }

    private static List<string> ReadLines(string path)
    {
        if (!File.Exists(path)) return [];
        using var file = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        var lines = new List<string>();
        while (file.ReadLine() is { } line) lines.Add(line);
        return lines;
    }
}
