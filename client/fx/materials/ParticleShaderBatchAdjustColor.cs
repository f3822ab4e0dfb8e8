/*
 * Tints a list of renderers through one cloned material. OnCreated hides them, OnFirstFrame makes
 * the clone, reads its starting color and strength and shows the renderers with it, and OnFrame
 * copies the two fields into the clone. OnObjectDestroyed takes the clone away from the renderers
 * and destroys it.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tints a group of effects, which share a copy of a material.</summary>
public class ParticleShaderBatchAdjustColor : Component
{
    private static int colorNameId = -1, colorStrengthNameId = -1;

    public Color color = Color.White;
    public float colorStrength = 1;

    /// <summary>Sets the color once, then disables the component.</summary>
    public bool updateColorOnce;
    public Renderer?[] renderers = [];

    /// <summary>The material that the copy is made of.</summary>
    public Material? sharedMaterial;
    private Material? _cloneMaterial;

    private void OnCreated() => Give(null, shown: false);

    private void OnFirstFrame()
    {
        if (sharedMaterial == null) return;
        if (_cloneMaterial == null)
        {
            _cloneMaterial = new Material(sharedMaterial);
            (colorNameId, colorStrengthNameId) = (((ShaderProperty)"_TintColor").Id, ((ShaderProperty)"_ColorStrength").Id);
            // The material's own color replaces whatever the field held before the first frame.
            color = _cloneMaterial.GetColor(colorNameId);
            // Without the strength property, the field keeps its own value.
            if (_cloneMaterial.HasProperty(colorStrengthNameId)) colorStrength = _cloneMaterial.GetFloat(colorStrengthNameId);
        }
        Give(_cloneMaterial, shown: true);
    }

    private void OnFrame()
    {
        if (sharedMaterial == null || _cloneMaterial == null) return;
        _cloneMaterial.SetColor(colorNameId, color);
        _cloneMaterial.SetFloat(colorStrengthNameId, colorStrength);
        if (updateColorOnce) Enabled = false;
    }

    private void OnObjectDestroyed()
    {
        if (_cloneMaterial == null) return;
        // The renderers let go of the clone first, so that none keeps a destroyed material.
        foreach (var renderer in renderers)
            if (renderer != null) renderer.SharedMaterial = null;
        _cloneMaterial.Destroy();
        _cloneMaterial = null;
    }

    private void Give(Material? material, bool shown)
    {
        foreach (var renderer in renderers)
            if (renderer != null) (renderer.SharedMaterial, renderer.Enabled) = (material, shown);
    }
}
