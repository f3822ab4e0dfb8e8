using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using EventUtils;
using Game.MapCore.PathFinder;
using ZAD.Framework.Map;
using ZAD.Framework.Threading;

namespace Cinderhold;

// The main loop: updates the parts of the game in a fixed order every frame.
public partial class AppLaunch
{
    /// <summary>Called at the end of each frame; the game connection delivers its messages then.</summary>
    [NotAuthored] public Action? OnLateUpdate;
    public static Action<bool>? OnApplicationPauseAction;
    public static Action<bool>? OnApplicationFocusAction;
    public static Action? OnApplicationQuitAction;

    /// <summary>Whether the scripts' frame callback is suspended, for example during a battle.</summary>
    [NotAuthored] public bool isStopILUpdate;
    [NotAuthored] public int mLastFps;
    [NotAuthored] public string mReconnectState = "", mNetState = "";
    [NotAuthored] public int RestartTimes;
    [NotAuthored] public List<string> dbgState = [];
    private static readonly GuiStyle dbgStatStyle = new() { FontSize = 36, FontStyle = FontStyle.Bold, TextColor = Color.Green };
    private int mFrameCount;
    private DateTime mLastFrameTime = DateTime.UtcNow;

    /// <summary>The messages whose last length is recorded, to find out what makes the game wait.</summary>
    [NotAuthored]
    public readonly List<string> MessageNeedCollect =
    [
        "GcPlayerInfo", "GcClientString", "GcCityDefenceInfo", "GcPlayerTutorial", "GcResourceOutputList", "GcPlayerPropertyUpdated", "GcTruckList",
        "GcTruckStationUpdate", "GcChatTransMessage", "GcEnterGamingStatus", "GcGameSwitchList", "GcUtcNextZeroClockTimestamp",
        "GcAllianceBuildingWareHouseUpdate", "GcCityInfo",
    ];
    /// <summary>The recorded lengths. Lock the dictionary to use it, since the thread of the connection writes to it.</summary>
    [NotAuthored] public readonly Dictionary<string, long> MessageLengthDic = [];

    private void OnFrame()
    {
        ClientConfig.FrameIndex = Time.FrameCount;
        WeatherManager.Instance.Update();
        ZAD.Framework.Resources.ResourceManager.Instance.Update();
        ResourceFacade.instance.Update();
        TouchManager.instance.Update();
        RunTasks();
        ApplicationFacade.instance.Update();
        if (!isStopILUpdate) GameMain.OnUpdateEvent?.Invoke();
        CameraManager.instance.Update();
        LogTableError();
        CountFrame();
    }

    private void OnLateFrame() => OnLateUpdate?.Invoke();
    private void OnPauseChanged(bool paused) => OnApplicationPauseAction?.Invoke(paused);

    private void OnFocusChanged(bool focused)
    {
        if (focused) RealTimer.UpdateTimeOffset();
        OnApplicationFocusAction?.Invoke(focused);
    }

    private void OnAppQuit()
    {
        SendFunnel("OnApplicationQuit");
        OnApplicationQuitAction?.Invoke();
        MapManager.instance.Stop();
        PathFinderProcessor.instance.Stop();
        TaskScheduler.instance.Clear();
        ApplicationFacade.instance.ResetCache();
        Tweens.KillAll();
        WebTexture.Clear();
        Timers.CancelAll();
        GC.Collect();
        HotFixFacade.Instance.appdomain.Dispose();
    }

    private void OnObjectDestroyed()
    {
        KillDelaySdkLoginTween(); // the component of the next start logs in by itself
        Events.Common.CommonEvent -= CommonEvent;
        Events.Common.CommonFunc -= CommonFunc;
        SpriteAtlas.Requested -= RequestAtlas;
        GameUpdate.FileUpdateMgr.AppExsit();
    }

    private void OnDebugGui()
    {
        if (dbgState.Count > 0) Gui.Label(new Rect(50, 120, 200, 50), string.Concat(dbgState.ConvertAll(state => state + ";")), dbgStatStyle);
    }

    public static void enableLog(bool enabled) => DebugLogger.Enabled = enabled;

    // Any class can schedule tasks, so an exception of one task must not end the frame for the others.
    private static void RunTasks()
    {
        try
        {
            TaskScheduler.instance.Update(ClientConfig.TaskScheduleUpdateLimit);
        }
        catch (Exception exception) when (!MacroDefinition.ENGINE_EDITOR)
        {
            OutputLogger.Error($"Update Exception:{exception.Message} {exception.StackTrace}");
        }
    }

    /// <summary>Logs only the first error of the tables, since one broken table causes many.</summary>
    private static void LogTableError()
    {
        if (ClientConfig.cacheMetaErrors.Count == 0) return;
        lock (ClientConfig.cacheMetaErrors)
        {
            Log.Error(ClientConfig.cacheMetaErrors[0]);
            ClientConfig.cacheMetaErrors.Clear();
        }
    }

    private void CountFrame()
    {
        mFrameCount++;
        double elapsed = (DateTime.UtcNow - mLastFrameTime).TotalSeconds;
        if (elapsed < 1) return;
        mLastFps = (int)(mFrameCount / elapsed);
        mLastFrameTime = DateTime.UtcNow;
        mFrameCount = 0;
    }
}
