using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using EventUtils;
using Game.MapCore.PathFinder;
using ZAD.Framework.Map;
using ZAD.Framework.Threading;

namespace Cinderhold;

/// <summary>The heartbeat: every frame moves the game's parts on in one order.</summary>
public partial class AppLaunch
{
    /// <summary>After each frame: the game connection hands on its messages here.</summary>
    [NotAuthored] public Action? OnLateUpdate;
    public static Action<bool>? OnApplicationPauseAction;
    public static Action<bool>? OnApplicationFocusAction;
    public static Action? OnApplicationQuitAction;

    /// <summary>The scripts' own frame stands still, as during a battle.</summary>
    [NotAuthored] public bool isStopILUpdate;
    [NotAuthored] public int mLastFps;
    [NotAuthored] public string mReconnectState = "", mNetState = "";
    [NotAuthored] public int RestartTimes;
    [NotAuthored] public List<string> dbgState = [];
    private static readonly GuiStyle dbgStatStyle = new() { FontSize = 36, FontStyle = FontStyle.Bold, TextColor = Color.Green };
    private int mFrameCount;
    private DateTime mLastFrameTime = DateTime.UtcNow;

    /// <summary>Messages whose last length is kept, for those who wonder what makes the game wait.</summary>
    [NotAuthored]
    public readonly List<string> MessageNeedCollect =
    [
        "GcPlayerInfo", "GcClientString", "GcCityDefenceInfo", "GcPlayerTutorial", "GcResourceOutputList", "GcPlayerPropertyUpdated", "GcTruckList",
        "GcTruckStationUpdate", "GcChatTransMessage", "GcEnterGamingStatus", "GcGameSwitchList", "GcUtcNextZeroClockTimestamp",
        "GcAllianceBuildingWareHouseUpdate", "GcCityInfo",
    ];
    /// <summary>Lock it: the connection's own thread writes here.</summary>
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
        KillDelaySdkLoginTween(); // the next one logs in for itself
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

    // Tasks come from everywhere; what one of them throws must not stop the others' frame.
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

    /// <summary>One broken table has many faults; the first tells enough.</summary>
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
