using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads an effect and binds it to a widget.</summary>
public class UIParticleToWidgetLoader : ParticleLoader
{
    public Widget? bindTarget;

    protected override void Fit(SceneObject effect)
    {
        if (effect.GetComponent<UiParticleToWidget>() is not { } binder || binder == null)
        {
            TellMissing(nameof(UiParticleToWidget));
            return;
        }
        binder.bindTarget = bindTarget;
        binder.RefreshSortingOrder();
    }
}
