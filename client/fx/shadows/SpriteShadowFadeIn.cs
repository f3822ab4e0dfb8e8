/*
 * Gathers the particle materials once at creation, sets their shadows to nothing at each
 * activation, and then raises strength and scale frame by frame from _totalTime. Speed and offset
 * come from the profile of GlobalShadow; as long as there is no instance, the shadows stay as they
 * are.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Fades in the shadows of all particles below its object, each time the component is activated.</summary>
public class SpriteShadowFadeIn : Component
{
    private readonly List<Material> _mats = [];
    private float _totalTime;

    private void OnCreated()
    {
        foreach (var particles in GetComponentsInChildren<ParticleSystem>(includeInactive: true))
            if (particles.SharedMaterial is { } material && material != null) _mats.Add(material);
    }

    private void OnActivated()
    {
        // Without this reset, a second activation would go on from the end of the last fade.
        _totalTime = 0;
        foreach (var material in _mats)
        {
            material.SetFloat(ShadowProperties.Strength, 0);
            material.SetVector(ShadowProperties.Scale, default);
        }
    }

    private void OnFrame()
    {
        if (GlobalShadow.Instance is not { } global || global == null) return;
        var profile = global.m_match3ShadowProfile;
        foreach (var material in _mats)
        {
            _totalTime += Time.DeltaTime * profile.s_SpriteShadowFadeInSpeed;
            // The size stops at full scale: a _totalTime of 0.4 gives 0.4, and 1.7 gives 1.
            float size = Math.Min(1, _totalTime);
            material.SetFloat(ShadowProperties.Strength, _totalTime);
            material.SetVector(ShadowProperties.Offset, new(profile.s_SpriteShadowOffset, 0, 0));
            material.SetVector(ShadowProperties.Scale, new(size, size, 0, 0));
        }
    }
}
