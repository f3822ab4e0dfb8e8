using System;
using System.IO;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Writes the log of a battle to a file in the player's folder.</summary>
public static class BattleLogReport
{
    private const string FileName = "BattleLogic.Log";

    private static StreamWriter? _writer;

    public static bool Open => true;

    /// <summary>Starts a new log.</summary>
    /// <param name="path">The folder of the log: the player's folder, or a folder inside it to which scripts may write. Other
    /// folders are rejected.</param>
    public static void OnBattleStartReadyLogger(string path)
    {
        ResetStatic();
        string file = Path.Combine(Folders.Persistent, path, FileName);
        if (!ScriptReach.MayWrite(file))
        {
            Log.Error($"the battle log must lie in the player's folder, not in '{path}'");
            return;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        _writer = new StreamWriter(file, false, Encoding.UTF8) { AutoFlush = true };
    }

    public static void LoggerCallBack(string msg) => _writer?.WriteLine(msg);

    public static void AddListener()
    {
        RemoveListener();
        Log.Written += OnErrorRecordLog;
        AppDomain.CurrentDomain.UnhandledException += OnErrorRecordLog;
    }

    public static void RemoveListener()
    {
        Log.Written -= OnErrorRecordLog;
        AppDomain.CurrentDomain.UnhandledException -= OnErrorRecordLog;
    }

    public static void ResetStatic()
    {
        _writer?.Dispose();
        _writer = null;
    }

    private static void OnErrorRecordLog(string condition, string stackTrace, LogKind logType)
    {
        if (logType is LogKind.Error or LogKind.Exception) RecordLog(condition + "\n" + stackTrace);
    }

    private static void OnErrorRecordLog(object sender, UnhandledExceptionEventArgs e) => RecordLog($"{e.ExceptionObject}");

    // Errors are already in the game's own log. The battle log contains only the lines that the scripts write.
    private static void RecordLog(string str)
    {
    }
}
