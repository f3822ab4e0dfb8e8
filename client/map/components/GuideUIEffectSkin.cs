using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The view that carries a guide's particle effect.</summary>
public class GuideUIEffectSkin : BaseScriptView
{
    public GuideUIEffectSkin(SceneObject viewObj) : base(viewObj) =>
        effectContainer = _viewSkin == null ? null : _viewSkin.GetSingleProperty("effectContainer") as UIParticleWidget;

    public UIParticleWidget? effectContainer { get; }
}
