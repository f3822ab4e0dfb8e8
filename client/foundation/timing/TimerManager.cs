/*
 * Creates, updates and reuses timers, which callers address only by id. A new timer waits in the
 * pending table of its group until the next Advance of that group moves it to the active table.
 * Advance then recycles the timers that are over and updates the rest. Stopping only marks a
 * timer, so its object stays in the table until that recycling, after which it is cached for
 * another id.
 */
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace Tessary.CM;

/// <summary>
/// Timers by id, in three groups: updated in each frame, at the end of each frame, or in each fixed step. A new timer must be
/// started.
/// </summary>
public class TimerManager : Component
{
    /// <summary>
    /// The same value marks a timer without a tag, so untagged timers cannot be addressed as a
    /// group of their own.
    /// </summary>
    private const int AllTags = -1;

    private static TimerManager? instance;

    private readonly List<Timer> cacheTimerList = [];
    private readonly Dictionary<int, Timer> updateTimerDic = [], lateUpdateTimerDic = [], fixedUpdateTimerDic = [];
    /// <summary>
    /// Timers created since the last pass. Adding them directly to an active table from a callback
    /// would break the enumeration in Advance.
    /// </summary>
    private readonly Dictionary<int, Timer> newUpdateTimerDic = [], newLateUpdateTimerDic = [], newFixedUpdateTimerDic = [];
    /// <summary>
    /// Lets lookups by id and by tag also reach pending timers, so a timer can be started or tagged
    /// right after its creation.
    /// </summary>
    private readonly Dictionary<int, Timer>[] _tables;
    /// <summary>
    /// Filled and emptied within one recycling, and shared by the three groups.
    /// </summary>
    private readonly List<Timer> delayRecycleList = [];
    private int timerIndex;

    public TimerManager() => _tables =
    [
        newUpdateTimerDic, updateTimerDic, newLateUpdateTimerDic, lateUpdateTimerDic, newFixedUpdateTimerDic, fixedUpdateTimerDic,
    ];

    public static TimerManager? Instance => instance;

    public static void ResetStatic() => instance = null;

    /// <summary>
    /// With isFrame the delay counts frames: a delay of 3 started in frame 10 is due in frame 13.
    /// Without it the delay is in seconds.
    /// </summary>
    public int GetUpdateTimer(float delay, OnCallBackFloat? callBack, bool oneTimes, bool isFrame, bool scaledTime) =>
        GetTimer(newUpdateTimerDic, delay, callBack, oneTimes, isFrame, scaledTime);

    public int GetLateUpdateTimer(float delay, OnCallBackFloat? callBack, bool oneTimes, bool isFrame, bool scaledTime) =>
        GetTimer(newLateUpdateTimerDic, delay, callBack, oneTimes, isFrame, scaledTime);

    /// <summary>
    /// Timers in seconds subtract the fixed step here, whatever scaledTime says. For frame timers
    /// scaledTime only selects the value passed to the callback.
    /// </summary>
    public int GetFixedUpdateTimer(float delay, OnCallBackFloat? callBack, bool oneTimes, bool isFrame, bool scaledTime) =>
        GetTimer(newFixedUpdateTimerDic, delay, callBack, oneTimes, isFrame, scaledTime);

    public void OnStartTimer(int id) => GetSaveTimer(id)?.OnStart();

    public void OnPauseTimer(int id) => GetSaveTimer(id)?.OnPause();

    public void OnResumeTimer(int id) => GetSaveTimer(id)?.OnResume();

    /// <summary>
    /// The timer drops its callback and tag at once, and an unknown id is ignored.
    /// </summary>
    public void OnStopTimer(int id) => GetSaveTimer(id)?.OnStop();

    public bool IsTimerRunning(int id) => GetSaveTimer(id)?.IsRunning() ?? false;

    public void SetTimerID(int id, int tag)
    {
        if (GetSaveTimer(id) is { } timer) timer.ID = tag;
    }

    /// <summary>Pauses all timers with a tag; -1 pauses all timers.</summary>
    public void PauseAllTimer(int tag)
    {
        foreach (var timer in Tagged(tag)) timer.OnPause();
    }

    public void ResumeAllTimer(int tag)
    {
        foreach (var timer in Tagged(tag)) timer.OnResume();
    }

    public void StopAllTimmer(int tag)
    {
        foreach (var timer in Tagged(tag)) timer.OnStop();
    }

    protected void OnCreated() => instance = this;
    protected void OnFrame() => Advance(updateTimerDic, newUpdateTimerDic, false);
    protected void OnLateFrame() => Advance(lateUpdateTimerDic, newLateUpdateTimerDic, false);
    protected void OnFixedStep() => Advance(fixedUpdateTimerDic, newFixedUpdateTimerDic, true);

    private int GetTimer(Dictionary<int, Timer> pending, float delay, OnCallBackFloat? callBack, bool oneTimes, bool isFrame, bool scaledTime)
    {
        var timer = GetTimer();
        // Ids are counted up and not taken from the cached object, so an old id does not reach a
        // reused timer.
        pending.Add(++timerIndex, timer);
        timer.InitData(delay, callBack, oneTimes, isFrame, scaledTime, timerIndex);
        return timerIndex;
    }

    private Timer GetTimer()
    {
        if (cacheTimerList.Count == 0) return new Timer();
        var timer = cacheTimerList[^1];
        cacheTimerList.RemoveAt(cacheTimerList.Count - 1);
        // A cached timer is still marked as over. Without this call the next pass would recycle it
        // before it could run.
        timer.SetUse();
        return timer;
    }

    private Timer? GetSaveTimer(int id)
    {
        foreach (var timers in _tables)
            if (timers.TryGetValue(id, out var timer))
                return timer;
        return null;
    }

    // Callbacks may create and stop timers. New ones are kept in the pending table, and ended ones are removed before the next
    // pass.
    private void Advance(Dictionary<int, Timer> timers, Dictionary<int, Timer> pending, bool isFixedUpdate)
    {
        if (pending.Count > 0)
        {
            foreach (var (id, timer) in pending) timers.Add(id, timer);
            pending.Clear();
        }

        if (timers.Count == 0) return;
        // Timers that end during the update below stay in the table until the next pass. With
        // steps of 0.4 s, a one-time timer of 1 s fires in its third update and is removed in the
        // fourth pass. A repeating one is then at -0.2 s and continues with 0.8 s.
        RecycleTimerOverTimer(timers);
        foreach (var timer in timers.Values) timer.OnUpdate(isFixedUpdate);
    }

    private void RecycleTimerOverTimer(Dictionary<int, Timer> timers)
    {
        foreach (var timer in timers.Values)
            if (timer.IsOver())
                delayRecycleList.Add(timer);
        // Removal is a second step, so the table is not changed while it is enumerated.
        foreach (var timer in delayRecycleList)
        {
            timer.OnStop(); // a timer that has fired still counts as started, and must not keep its tag for the next use
            cacheTimerList.Add(timer);
            timers.Remove(timer.timerIndex);
        }

        delayRecycleList.Clear();
    }

    private IEnumerable<Timer> Tagged(int tag)
    {
        // The tables are read lazily while the caller acts on each timer, so that action must not
        // add or remove timers.
        foreach (var timers in _tables)
            foreach (var timer in timers.Values)
                if (tag == AllTags || timer.ID == tag)
                    yield return timer;
    }
}
