using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Starts particles after a random delay, so that equal effects do not run in step.</summary>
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
