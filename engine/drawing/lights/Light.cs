using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A directional light. It shines along its object's forward direction, on shaders that use light.</summary>
public sealed class Light : Component
{
    private static readonly List<Light> _all = [];

    [Authored] public Color Color { get; set; } = Color.White;
    [Authored] public float Intensity { get; set; } = 1;

    /// <summary>The current light: the one that was enabled last.</summary>
    public static Light? Current => _all.Count > 0 ? _all[^1] : null;

    private protected override void OnActivating() => _all.Add(this);
    private protected override void OnDeactivating() => _all.Remove(this);
}
