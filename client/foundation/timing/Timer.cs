using System;
using Cinderhold;
using Cinderhold.Engine;

namespace Tessary.CM;

/// <summary>A timer of the <see cref="TimerManager"/>, which counts seconds or frames and calls back once or repeatedly.</summary>
public class Timer
{
    private const int NoTag = -1;

    private float delay;
    private OnCallBackFloat? onCallBack;
    private bool one_times;
    private bool is_frame;
    private bool scaledTime;
    private bool isStarted;
    private float leftDelay;
    private bool isOver;
    private int start_frame_count = Time.FrameCount;

    /// <summary>The timer's id in the manager.</summary>
    public int timerIndex { get; private set; }

    /// <summary>A tag by which several timers can be stopped together.</summary>
    public int ID { get; set; } = NoTag;

    public void InitData(float delay, OnCallBackFloat? onCallBack, bool one_times, bool is_frame, bool scaledTime, int timerIndex)
    {
        this.delay = delay;
        this.onCallBack = onCallBack;
        this.one_times = one_times;
        this.is_frame = is_frame;
        this.scaledTime = scaledTime;
        this.timerIndex = timerIndex;
    }

    public void OnUpdate(bool is_fixedUpdate)
    {
        if (isOver || !isStarted) return;

        var step = scaledTime ? Time.DeltaTime : Time.UnscaledDeltaTime;
        if (is_frame)
        {
            if (Time.FrameCount >= start_frame_count + delay) OnTimeUp(step);
            return;
        }

        if (is_fixedUpdate) step = Time.FixedDeltaTime;
        leftDelay -= step;
        if (leftDelay <= 0) OnTimeUp(step);
    }

    /// <summary>Starts with the full delay, unless the timer is already running.</summary>
    public void OnStart()
    {
        isOver = false;
        if (isStarted) return;
        isStarted = true;
        OnReset();
    }

    public void OnPause() => isStarted = false;

    /// <summary>Continues with the remaining delay.</summary>
    public void OnResume() => isStarted = true;

    public void OnStop()
    {
        onCallBack = null;
        ID = NoTag;
        isOver = true;
        isStarted = false;
    }

    public void OnReset()
    {
        leftDelay = delay;
        start_frame_count = Time.FrameCount;
    }

    public bool IsOver() => isOver;

    public bool IsRunning() => isStarted && !isOver;

    public void SetUse() => isOver = false;

    public bool CanBeUse() => isOver && !isStarted;

    private void OnTimeUp(float time)
    {
        if (onCallBack == null)
        {
            isOver = true;
            return;
        }

        if (one_times)
        {
            isOver = true;
        }
        else
        {
            // A delay of this call shortens the wait for the next one.
            if (!is_frame) leftDelay += delay;
            start_frame_count = Time.FrameCount;
        }

        try
        {
            onCallBack(time);
        }
        catch (Exception failure)
        {
            Log.Error("error: timer callBack" + failure);
        }
    }
}
