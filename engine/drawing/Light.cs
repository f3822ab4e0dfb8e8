namespace Cinderhold.Engine;

/// <summary>The sun of a scene: it shines along its object's forward on shaders that ask for light.</summary>
public sealed class Light : Component
{
    [Authored] public Color Color { get; set; } = Color.White;
    [Authored] public float Intensity { get; set; } = 1;
}
