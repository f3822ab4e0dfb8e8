using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The parts of a townsman's template that the scripts move.</summary>
public class CityNpcSkin : Component
{
    public Animator? animator;
    public SceneObject? body;

    /// <summary>Turned to where he walks.</summary>
    public SceneObject? RotationObj;
    public SceneObject? ToolsContainer, EffectCantainer;
}
