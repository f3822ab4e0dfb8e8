using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The common code of the two components that return an effect to its pool: the widget and the plain component.</summary>
internal static class PuzzleEffects
{
    private const float Endless = -1;

    public static void PutOnUiLayer(SceneObject effect)
    {
        if (effect.Layer == Layers.UI) return;
        effect.Layer = Layers.UI;
        foreach (var child in effect.Transform.Children) child.SceneObject.Layer = Layers.UI;
    }

    /// <summary>
    /// Returns the active particle systems of an effect after stopping them and moving them to the layer of the interface.
    /// </summary>
    public static ParticleSystem[] Collect(SceneObject effect)
    {
        var emitters = effect.GetComponentsInChildren<ParticleSystem>();
        foreach (var particles in emitters)
        {
            particles.Stop(clear: true);
            particles.SceneObject.Layer = Layers.UI;
        }
        return [.. emitters];
    }

    public static void Restart(ParticleSystem[]? emitters)
    {
        foreach (var particles in emitters ?? [])
        {
            particles.Stop(clear: true);
            particles.Play();
        }
    }

    /// <summary>Returns the duration of an effect in seconds, or -1 if it loops. Totems and impacts never count as looping.</summary>
    public static float Length(Transform? node, ParticleSystem[]? emitters)
    {
        if (node == null) return 0;
        string name = node.SceneObject.Name;
        bool mayLoop = !name.Contains("totem", StringComparison.Ordinal) && !name.Contains("impact", StringComparison.Ordinal);
        float length = 0;
        foreach (var particles in emitters ?? [])
        {
            if (!particles.Emits || !particles.Enabled) continue;
            if (mayLoop && particles.Loop)
            {
                length = Endless;
                break;
            }
            float life = particles.Rate <= 0 ? particles.Lifetime.Max : Math.Max(particles.Duration, particles.Lifetime.Max);
            length = Math.Max(length, particles.StartDelay + life + particles.Duration);
        }
        if (node.GetComponentInChildren<ClipPlayer>() is { } player) return length + (player.Clip?.Length ?? 0);
        return node.GetComponentInChildren<Animator>()?.Controller?.AnimationClips is [.., var last] ? last.Length : length;
    }

    /// <summary>
    /// Advances the time of an effect that returns to the pool automatically. Returns true once, when its duration is over.
    /// </summary>
    public static bool RunsOut(ref bool isArmed, ref float age, float length)
    {
        if (!isArmed || length <= 0) return false;
        age += Time.DeltaTime;
        if (age < length) return false;
        (isArmed, age) = (false, 0);
        return true;
    }
}
