using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The sun of a scene: it shines along its object's forward on shaders that ask for light.</summary>
public sealed class Light : Component
{
    private static readonly List<Light> _all = [];

    [Authored] public Color Color { get; set; } = Color.White;
    [Authored] public float Intensity { get; set; } = 1;

    /// <summary>The one that shines now: the last that was lit.</summary>
    public static Light? Current => _all.Count > 0 ? _all[^1] : null;

    private protected override void OnActivating() => _all.Add(this);
    private protected override void OnDeactivating() => _all.Remove(this);
}
