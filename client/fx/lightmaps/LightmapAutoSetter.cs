using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the lightmaps of the scene when the scene starts.</summary>
public class LightmapAutoSetter : Component
{
    public Texture2D[]? lightmaps;

    private void OnFirstFrame() => (Lightmaps.AreDirectional, Lightmaps.Colors) = (false, lightmaps ?? []);
}
