using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the finished picture of the camera beside it with a shader.</summary>
public abstract class ScreenPostEffectsBase : Component
{
    public Shader? Shader;
    private Material? _material;

    public Material? Material => CheckAndCreateMaterial();

    /// <summary>Made when it is first needed, and anew when the shader is another.</summary>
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

    /// <summary>Every card that the game runs on can do it.</summary>
    public bool CheckSupport() => true;

    public void NotSupported() => Enabled = false;

    private void OnFirstFrame() => CheckResources();
}
