using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the fog objects that are hidden by moving them to a layer that no camera draws.</summary>
public abstract class LayeredFogObject(string name, bool setAlphaAsStandardAlpha) : AbstractFogObject(name, setAlphaAsStandardAlpha)
{
    public override void Appear()
    {
        base.Appear();
        sceneObject.Layer = Layers.CITY_FOG;
    }

    public override void Disappear() => sceneObject.Layer = Layers.DONT_SHOW;
}
