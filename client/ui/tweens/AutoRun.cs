using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A timer with a delay and a duration, which then stops, repeats or runs backwards.</summary>
public class AutoRun : AutoPlay
{
    public enum Style
    {
        Once = 0,
        Loop = 1,
        PingPong = 2,
    }

    private const float NoDelay = 0.00001f;

    public Style m_style;
    public bool m_reverse;
    public bool m_ignoreTimeScale;
    /// <summary>The delay in seconds before the first round and before each repetition.</summary>
    public float m_delay;
    public float m_duration = 1;
    [NotAuthored] public float m_time;
    /// <summary>Whether the delay is over.</summary>
    [NotAuthored] public bool m_bPlaying;
    [NotAuthored] public bool m_bRunning;
    /// <summary>Whether the timer runs backwards.</summary>
    [NotAuthored] public bool m_bBackward;

    public override void Play()
    {
        m_time = 0;
        m_bPlaying = false;
        m_bRunning = true;
        m_bBackward = false;
        Enabled = true;
        if (m_delay < NoDelay) PlayStart();
    }

    public void PlayStart()
    {
        m_bPlaying = true;
        OnPlayStart();
    }

    public virtual void Stop()
    {
        m_bPlaying = m_bRunning = false;
        // A timer that starts at each activation must stay enabled, since it would not be notified of the next one otherwise.
        if (m_playMoment != PlayMoment.OnActivated) Enabled = false;
    }

    public virtual void Pause() => m_bRunning = false;
    public virtual void Resume() => m_bRunning = true;
    public void SetReverse(bool reverse) => m_reverse = reverse;

    public virtual void PlayEnd()
    {
        OnPlayEnd();
        Stop();
    }

    public bool IsInverse() => m_bBackward ^ m_reverse;

    protected virtual void OnPlayStart()
    {
    }

    protected virtual void OnPlayEnd()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    private void OnFrame()
    {
        if (!m_bRunning) return;
        m_time += m_ignoreTimeScale ? Time.UnscaledDeltaTime : Time.DeltaTime;
        if (!m_bPlaying && m_time >= m_delay) PlayStart();
        OnUpdate();
        if (m_time < m_delay + m_duration) return;
        switch (m_style)
        {
            case Style.PingPong:
                m_time = 0;
                m_bBackward = !m_bBackward;
                break;
            case Style.Loop:
                m_time = 0;
                break;
            default:
                PlayEnd();
                break;
        }
    }
}
