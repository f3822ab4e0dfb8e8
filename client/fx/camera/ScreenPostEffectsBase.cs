using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Base of the effects that change the finished picture of a camera with a shader.</summary>
public abstract class ScreenPostEffectsBase : Component
{
    public Shader? Shader;
    private Material? _material;

    public Material? Material => CheckAndCreateMaterial();

    /// <summary>Returns the material of the shader. It is made on the first use and when the shader has changed.</summary>
    public Material? CheckAndCreateMaterial()
    {
        if (Shader == null) return null;
        if (_material == null || _material.Shader != Shader) _material = new Material(Shader);
        return _material;
    }

    public void CheckResources()
    {
        if (!CheckSupport()) NotSupported();
    }

    /// <summary>Always true, since every graphics card that can run the game supports these effects.</summary>
    public bool CheckSupport() => true;

    public void NotSupported() => Enabled = false;

    private void OnFirstFrame() => CheckResources();
}
