using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The view that contains the tutorial's particle effect.</summary>
public class GuideUIEffectSkin : BaseScriptView
{
    public GuideUIEffectSkin(SceneObject viewObj) : base(viewObj) =>
        effectContainer = _viewSkin == null ? null : _viewSkin.GetSingleProperty("effectContainer") as UIParticleWidget;

    public UIParticleWidget? effectContainer { get; }
}
