using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Writes engine errors, crashes and socket events to the log and to analytics. Other classes subscribe these methods to the
/// events.
/// </summary>
public class GameMessageManager : Component
{
    private static GameMessageManager? _instance;

    public static GameMessageManager? Instance => _instance;
    public static void ResetStatic() => _instance = null;

    protected void OnCreated() => _instance = this;

    /// <summary>
    /// Does nothing. Web requests accept only valid server certificates from the start; no check may be switched off here.
    /// </summary>
    public void OnInit()
    {
    }

    public void OnLogMessageReceived(string condition, string stackTrace, LogKind type)
    {
        if (type is not (LogKind.Error or LogKind.Exception) || PlatformManager.IsEditor) return;
        Write($"-------------- Engine {type} -------------- ");
        Write("Condition : " + condition);
        Write("StackTrace : " + stackTrace);
        Write(new string('-', 48) + " ");
    }

    public void UnhandledExceptionEventHandler(object? sender, UnhandledExceptionEventArgs e)
    {
        Write("-------------- Exception --------------");
        Write("Sender : " + sender);
        Write("Exception Object : " + e.ExceptionObject);
        Write("Message : " + e);
        Write("---------------------------------------");
    }

    public void onSocketErrorEvent(string message) => DataCountUtils.SetErrorEvent(DataCountUtils.TAG_SOCKET, message);
    public void onSocketBILogEvent(string message) => DataCountUtils.SetInfoEvent(DataCountUtils.TAG_SOCKET, message);

    private void OnPauseChanged(bool paused)
    {
        if (paused) ClientConfig.payHandler.Cancel();
    }

    private static void Write(string line) => OutputLogger.Error(line, OutputLogger.LoggingTarget.Runtime);
}
