using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads an effect and sets its depth between the widgets.</summary>
public class UIParticleLoader : ParticleLoader
{
    public int depth;

    protected override void Fit(SceneObject effect)
    {
        if (effect.GetComponent<UIParticleWidget>() is { } widget && widget != null) widget.depth = depth;
        else TellMissing(nameof(UIParticleWidget));
    }
}
