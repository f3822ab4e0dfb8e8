using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of components that start automatically at a chosen moment, such as the activation of their object.</summary>
public class AutoPlay : Component
{
    public enum PlayMoment
    {
        None = 0,
        OnCreated = 1,
        OnActivated = 2,
        OnFirstFrame = 3,
    }

    public PlayMoment m_playMoment;

    protected virtual void OnCreated() => PlayAt(PlayMoment.OnCreated);
    protected virtual void OnActivated() => PlayAt(PlayMoment.OnActivated);
    protected virtual void OnFirstFrame() => PlayAt(PlayMoment.OnFirstFrame);

    public virtual void Play()
    {
    }

    private void PlayAt(PlayMoment moment)
    {
        if (m_playMoment == moment) Play();
    }
}
