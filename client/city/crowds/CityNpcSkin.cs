using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The parts of a citizen's template that the scripts animate.</summary>
public class CityNpcSkin : Component
{
    public Animator? animator;
    public SceneObject? body;

    /// <summary>The object that is rotated in the direction of walking.</summary>
    public SceneObject? RotationObj;
    public SceneObject? ToolsContainer, EffectCantainer;
}
