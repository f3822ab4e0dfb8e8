using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>One effect of the <see cref="PuzzleParticePool"/>.</summary>
public class ParticlePoolItem
{
    public string Path = "";
    public SceneObject Obj = null!;
    public Transform transform = null!;
    public UiBattleParticleWidget? NPW_comp;

    // Scripts keep here what they have looked up.
    public SkeletonGraphic? STG_comp;
    public Skeleton? STA_comp;
    public Label? UILb_comp;

    /// <summary>All its particle systems as renderers; null in the place of one that its template has switched off.</summary>
    public ParticleSystem?[] PSR_comps = [];

    // Of its direct children, by their names.
    public Dictionary<string, ParMove> PM_comp = [];
    public Dictionary<string, ParticleSystem> PSS_comp = [];

    /// <summary>Hidden particles keep their object active: switching a renderer costs less than switching a tree of objects.</summary>
    public void SetActive(bool active)
    {
        var emitters = NPW_comp != null ? NPW_comp.particleEmitters : null;
        if (active || emitters != null)
            foreach (var renderer in PSR_comps)
                if (renderer != null) renderer.Enabled = active;
        // A figure has no particles to stop.
        if (emitters is not { Length: > 0 }) Obj.SetActive(active);
        if (emitters == null) return;

        NPW_comp!.ArmReturn(active);
        foreach (var particles in emitters)
        {
            UITools.SetEmissionEnabled(particles, active);
            particles.Stop(withChildren: active, clear: true);
            if (active) particles.Play();
        }
    }
}
