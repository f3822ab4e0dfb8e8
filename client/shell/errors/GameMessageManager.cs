using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Turns engine errors, crashes and socket events into log lines and events, for whoever subscribes it to them.</summary>
public class GameMessageManager : Component
{
    private static GameMessageManager? _instance;

    public static GameMessageManager? Instance => _instance;
    public static void ResetStatic() => _instance = null;

    protected void OnCreated() => _instance = this;

    /// <summary>
    /// Servers are believed only with a certificate that the system finds no fault in. That is how all web requests of
    /// the game work from the start; nothing here may loosen it.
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
