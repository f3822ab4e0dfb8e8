using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An effect of the <see cref="PuzzleParticePool"/>.</summary>
public class ParticlePoolItem
{
    public string Path = "";
    public SceneObject Obj = null!;
    public Transform transform = null!;
    public UiBattleParticleWidget? NPW_comp;

    // Components that the scripts store here after they have found them.
    public SkeletonGraphic? STG_comp;
    public Skeleton? STA_comp;
    public Label? UILb_comp;

    /// <summary>All particle systems of the effect; null for those that are disabled in the template.</summary>
    public ParticleSystem?[] PSR_comps = [];

    // The components of the direct children, by the names of the children.
    public Dictionary<string, ParMove> PM_comp = [];
    public Dictionary<string, ParticleSystem> PSS_comp = [];

    /// <summary>
    /// Shows or hides the effect. Hidden particles keep their object active, since disabling renderers costs less than deactivating
    /// an object with its children.
    /// </summary>
    public void SetActive(bool active)
    {
        var emitters = NPW_comp != null ? NPW_comp.particleEmitters : null;
        if (active || emitters != null)
            foreach (var renderer in PSR_comps)
                if (renderer != null) renderer.Enabled = active;
        // An effect without particles is hidden by deactivating its object.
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
