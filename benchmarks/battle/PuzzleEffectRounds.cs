using System;
using Cinderhold.Engine;
using Cinderhold.Scenes;

namespace Cinderhold.Benchmarks;

/// <summary>
/// Compares two ways to start and end the effect of a puzzle piece many times: from the pool, and as a new copy each time.
/// </summary>
internal static class PuzzleEffectRounds
{
    private const string Burst = "puzzle_burst";
    private const int Effects = 500;

    /// <summary>Loads the game's assets, compares the two ways, and releases the assets.</summary>
    /// <param name="ratio">Returns the time of the first action relative to the second.</param>
    public static double Compare(Func<Action, Action, double> ratio)
    {
        GameAssets.Use();
        var root = new SceneObject("effects");
        PuzzleParticePool.Instance.Init(root);
        var template = ResourceFacade.instance.LoadTemplate(Burst, true)!;
        double figure = ratio(Pooled, () => Fresh(template, root.Transform));
        root.DestroyNow();
        PuzzleParticePool.ResetStatic();
        GameAssets.Forget();
        return figure;
    }

    private static void Pooled()
    {
        for (int i = 0; i < Effects; i++) PuzzleParticePool.UnSpawn(PuzzleParticePool.GetPoolObject(Burst));
    }

    private static void Fresh(SceneObject template, Transform root)
    {
        for (int i = 0; i < Effects; i++)
        {
            var effect = EngineObject.Copy(template, root);
            var widget = effect.AddComponent<UiBattleParticleWidget>();
            widget.SetParticleEmitters();
            foreach (var particles in widget.particleEmitters!) particles.Play();
            effect.DestroyNow();
        }
    }
}
