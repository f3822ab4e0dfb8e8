using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Enlarges an effect with all its particles.</summary>
public class ScaleParticles : Component
{
    public float ScaleSize = 1;

    // The original size, length scale and velocity scale of each particle system.
    private readonly List<float> initialSizes = [];
    private List<ParticleSystem> _systems = [];

    private void OnCreated()
    {
        _systems = GetComponentsInChildren<ParticleSystem>();
        foreach (var system in _systems) initialSizes.AddRange([system.StartSizeMultiplier, system.LengthScale, system.VelocityScale]);
    }

    private void OnFirstFrame()
    {
        Transform.LocalScale = new Vector3(ScaleSize);
        // The length of the scale vector, so a scale of 1 enlarges by 1.73. The effects are designed for that.
        float scale = Transform.LocalScale.Length();
        for (int i = 0; i < _systems.Count; i++)
        {
            if (_systems[i] == null) continue;
            _systems[i].StartSizeMultiplier = initialSizes[i * 3] * scale;
            _systems[i].LengthScale = initialSizes[i * 3 + 1] * scale;
            _systems[i].VelocityScale = initialSizes[i * 3 + 2] * scale;
        }
    }
}
