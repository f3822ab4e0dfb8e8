/*
 * Limits particles to the shape of a picture by means of a stencil material and the particles' own
 * mask setting. The widget fills its geometry through MaskShape, while activation starts a routine
 * that waits, collects the particle systems and sets them to be visible only inside. Deactivation
 * stops that routine and removes the setting from the systems found last.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Limits the particles below its object to the opaque parts of its picture.</summary>
public class UiParticleMask : Widget
{
    private const string C_MASK_SHADER = "Unlit/Transparent Colored_Etc2 Mask";
    private const float SecondsToWait = 0.5f;

    private static Material? _maskMaterial;

    /// <summary>The parent of the particles; null for this object.</summary>
    public Transform? m_needMaskParent;
    [Authored] private Texture? mask_texture;
    private List<ParticleSystem> pl = [];
    private Routine? _waiting;

    public override bool isMask => false;

    public override Texture? mainTexture
    {
        get => mask_texture;
        set
        {
            if (mask_texture == value) return;
            mask_texture = value;
            RemoveFromPanel();
        }
    }

    public override Material? material
    {
        // Made on first use and kept in a static field, so the masks share one material and a
        // change to it affects them together.
        get => _maskMaterial != null ? _maskMaterial : _maskMaterial = MakeMaterial();
        set { }
    }

    /// <summary>Waits before it searches for the particles, since effects are loaded shortly after their screen.</summary>
    public IEnumerator WaitForParticles()
    {
        yield return new WaitSeconds(SecondsToWait);
        // Inactive systems are included, so effects that are switched on later are masked too.
        // Systems added after this search stay unmasked until the next activation.
        pl = (m_needMaskParent != null ? m_needMaskParent : Transform).GetComponentsInChildren<ParticleSystem>(includeInactive: true);
        foreach (var particles in pl) particles.MaskInteraction = MaskInteraction.VisibleInside;
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors) => MaskShape.Fill(this, vertices, uvs, colors);

    private static Material MakeMaterial()
    {
        var made = new Material(C_MASK_SHADER);
        made.SetInt("_Stencil", 1);
        made.SetInt("_StencilComp", 8);
        made.SetInt("_StencilOp", 2);
        return made;
    }

    private void OnActivated() => _waiting = StartRoutine(WaitForParticles());

    private void OnDeactivated()
    {
        StopRoutine(_waiting);
        // Particles may have been destroyed since the search, hence the null check.
        foreach (var particles in pl)
            if (particles != null && particles.SharedMaterial != null) particles.MaskInteraction = MaskInteraction.None;
    }
}
