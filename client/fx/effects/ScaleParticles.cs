using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Enlarges an effect with all its particles.</summary>
public class ScaleParticles : Component
{
    public float ScaleSize = 1;

    // Size, length and stretch of each system as it was drawn.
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
        // The length of the whole vector: effects are drawn to be enlarged by that.
        float scale = Transform.LocalScale.Length();
        for (int i = 0; i < _systems.Count; i++)
        {
            if (_systems[i] == null) continue;
            (_systems[i].StartSizeMultiplier, _systems[i].LengthScale, _systems[i].VelocityScale) =
                (initialSizes[i * 3] * scale, initialSizes[i * 3 + 1] * scale, initialSizes[i * 3 + 2] * scale);
        }
    }
}
