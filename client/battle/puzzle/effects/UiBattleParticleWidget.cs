using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws and clips a pooled effect between widgets, and returns it to the pool when it has ended.</summary>
public class UiBattleParticleWidget : UIParticleWidget
{
    [NotAuthored] public ParticleSystem[]? particleEmitters;
    [NotAuthored] public ParticlePoolItem? PPI;

    /// <summary>
    /// The duration of the effect in seconds. If it is not positive, the effect does not return to the pool automatically.
    /// </summary>
    [NotAuthored] public float time;
    [NotAuthored] public bool IsPlayAndUnSpawn;
    private float _unSpawnTime;

    public void SetParticleEmitters()
    {
        PuzzleEffects.PutOnUiLayer(SceneObject);
        if (particleEmitters != null) return;
        particleEmitters = PuzzleEffects.Collect(SceneObject);
        time = GetParticleTimeLength(Transform);
    }

    public float GetParticleTimeLength(Transform? node) => PuzzleEffects.Length(node, particleEmitters);

    public void ResourceEffectEnd() => PuzzleParticePool.UnSpawn(true, PPI);

    /// <summary>
    /// Sets whether the effect returns to the pool automatically, and restarts its time. An effect that was returned manually must
    /// not be returned again.
    /// </summary>
    internal void ArmReturn(bool isArmed) => (IsPlayAndUnSpawn, _unSpawnTime) = (isArmed, 0);

    private void OnActivated() => PuzzleEffects.Restart(particleEmitters);

    private void OnFrame()
    {
        if (PuzzleEffects.RunsOut(ref IsPlayAndUnSpawn, ref _unSpawnTime, time)) ResourceEffectEnd();
    }
}
