/*
 * Collects the materials of all sprite renderers below the object once, at creation, and writes
 * the full shadow values to them at each activation. Nothing changes gradually here: strength,
 * scale and offset are set in one step.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows the shadows of all sprites below its object, each time the component is activated.</summary>
public class SpriteRendererShadowFadeIn : Component
{
    public float m_ShadowAlpha = 0.6f;
    public Vector2 m_ShadowOffset;

    private readonly List<Material> _mats = [];

    private void OnCreated()
    {
        // These are shared materials, so the values also show on other renderers that use them.
        foreach (var renderer in GetComponentsInChildren<SpriteRenderer>(includeInactive: true))
            if (renderer.SharedMaterial is { } material && material != null) _mats.Add(material);
    }

    private void OnActivated()
    {
        foreach (var material in _mats)
        {
            material.SetFloat(ShadowProperties.Strength, m_ShadowAlpha);
            material.SetVector(ShadowProperties.Scale, ShadowProperties.Whole);
            material.SetVector(ShadowProperties.Flip, ShadowProperties.Whole);
            material.SetVector(ShadowProperties.Offset, new(m_ShadowOffset, 0, 0));
        }
    }
}
