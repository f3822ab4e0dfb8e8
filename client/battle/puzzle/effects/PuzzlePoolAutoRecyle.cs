/*
 * Adds up the frame time of a pooled effect while IsPlayAndUnSpawn is set, and hands PPI back to
 * the pool once the length measured from its particle systems is reached.
 */
using System.Collections;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Returns an effect to the pool when it has ended. Used for effects that are not drawn between widgets.</summary>
public class PuzzlePoolAutoRecyle : Component
{
    [NotAuthored] public ParticleSystem[]? particleEmitters;
    [NotAuthored] public ParticlePoolItem? PPI;
    [NotAuthored] public float time;
    [NotAuthored] public bool IsPlayAndUnSpawn;
    private float _unSpawnTime;

    public IEnumerator DelayUnspwaEff()
    {
        yield return new WaitSeconds(time);
        ResourceEffectEnd();
    }

    /// <summary>
    /// Disarms the countdown before the return, because the pool destroys an item that is returned
    /// while it is not in use.
    /// </summary>
    public void ResourceEffectEnd()
    {
        (IsPlayAndUnSpawn, _unSpawnTime) = (false, 0);
        PuzzleParticePool.UnSpawn(true, PPI);
    }

    public float GetParticleTimeLength(Transform? node) => PuzzleEffects.Length(node, particleEmitters);

    public void SetParticleEmitters()
    {
        PuzzleEffects.PutOnUiLayer(SceneObject);
        // Later calls keep the emitters and the length of the first one, and only apply the layer
        // again.
        if (particleEmitters != null) return;
        particleEmitters = PuzzleEffects.Collect(SceneObject);
        time = GetParticleTimeLength(Transform);
    }

    private void OnActivated() => PuzzleEffects.Restart(particleEmitters);

    private void OnFrame()
    {
        if (PuzzleEffects.RunsOut(ref IsPlayAndUnSpawn, ref _unSpawnTime, time)) ResourceEffectEnd();
    }
}
