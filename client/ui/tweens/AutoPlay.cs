using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Something that starts by itself at a moment of its object's life.</summary>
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
