using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the canvas tweens. It converts the elapsed time to a progress from 0 to 1, which subclasses apply.</summary>
public class UTweener : AutoRun
{
    public AnimationCurve? curve;
    private int curveKeysLen = -1;

    /// <summary>Called when a tween that plays once has ended.</summary>
    [NotAuthored] public Action? onFinished;

    public override void Play() => Play(false);

    public virtual void Play(bool reset)
    {
        if (reset) ResetToBeginning();
        base.Play();
    }

    public virtual void PlayForward()
    {
        m_reverse = m_bBackward = false;
        Play();
    }

    public virtual void PlayBackward()
    {
        m_reverse = m_bBackward = true;
        Play();
    }

    public virtual void ResetToBeginning()
    {
    }

    public virtual void ResetToEnd()
    {
    }

    /// <summary>Applies the progress. It is normally between 0 and 1, but a curve can exceed both limits.</summary>
    protected virtual void OnUpdate(float percent)
    {
    }

    public float GetTime() => m_time;
    public void SetTime(float time) => m_time = time;
    public bool GetBackward() => m_bBackward;
    public void SetBackward(bool backward) => m_bBackward = backward;

    /// <summary>Interpolates without clamping, so that the result can lie beyond both ends.</summary>
    public static Vector3 Lerp(Vector3 from, Vector3 to, float t) => from.Near(to) ? from : from + (to - from) * t;
    public static float Lerp(float from, float to, float t) => from + (to - from) * Math.Clamp(t, 0, 1);

    /// <summary>Returns the tween that ends last.</summary>
    public static UTweener? MaxTweener(UTweener[] tweeners)
    {
        UTweener? longest = null;
        foreach (var tweener in tweeners)
            if (longest is null || tweener.m_delay + tweener.m_duration > longest.m_delay + longest.m_duration) longest = tweener;
        return longest;
    }

    public static void PlayTweener(UTweener[] tweeners, bool resetToBeginning)
    {
        foreach (var tweener in tweeners) tweener.Play(resetToBeginning);
    }

    public static void StopTweener(UTweener[] tweeners, bool resetToEnd)
    {
        foreach (var tweener in tweeners)
        {
            tweener.Stop();
            if (resetToEnd) tweener.ResetToEnd();
        }
    }

    protected override void OnUpdate()
    {
        if (curveKeysLen < 0) curveKeysLen = curve?.Keys.Count ?? 0;
        if (m_time < m_delay) return;
        float t = m_duration > 0 ? (m_time - m_delay) / m_duration : 1;
        OnUpdate(curveKeysLen > 0 ? curve!.Evaluate(t) : t);
    }

    protected override void OnPlayEnd() => onFinished?.Invoke();
}
