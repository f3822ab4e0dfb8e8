using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets particles begin at some moment, so that equal effects are out of step.</summary>
public class ParticleRandomPlay : Component
{
    public ParticleSystem? ps;
    public float maxDelay;

    public void Play()
    {
        if (ps != null) ps.Play(true);
    }

    private void OnActivated()
    {
        if (maxDelay > 0) CallLater(nameof(Play), EngineRandom.Range(0, maxDelay));
        else Play();
    }

    private void OnDeactivated() => CancelCalls(nameof(Play));
}
