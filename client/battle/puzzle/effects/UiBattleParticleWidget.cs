using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Orders and clips a pooled effect among widgets, and gives it back to the pool when it has played.</summary>
public class UiBattleParticleWidget : UIParticleWidget
{
    [NotAuthored] public ParticleSystem[]? particleEmitters;
    [NotAuthored] public ParticlePoolItem? PPI;

    /// <summary>The effect's length in seconds. At 0 or below it never returns by itself.</summary>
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

    /// <summary>Each use counts its time from 0, and an effect that was returned by hand is not returned again.</summary>
    internal void ArmReturn(bool isArmed) => (IsPlayAndUnSpawn, _unSpawnTime) = (isArmed, 0);

    private void OnActivated() => PuzzleEffects.Restart(particleEmitters);

    private void OnFrame()
    {
        if (PuzzleEffects.RunsOut(ref IsPlayAndUnSpawn, ref _unSpawnTime, time)) ResourceEffectEnd();
    }
}
