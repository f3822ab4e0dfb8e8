using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of components that start by themselves at a chosen moment, such as when their object is activated.</summary>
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
