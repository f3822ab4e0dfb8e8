using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tints the effect of its object without affecting other effects with the same material.</summary>
public class ParticleShaderAdjustColor : Component
{
    private static MaterialPropertyBlock? mpb;
    private static int colorNameId = -1, colorStrengthNameId = -1;

    public Color color = Color.White;
    public float colorStrength = 1;

    /// <summary>Sets the color once, then disables the component.</summary>
    public bool updateColorOnce;
    public Renderer? _renderer;

    private void OnFirstFrame()
    {
        if (_renderer == null) _renderer = GetComponent<Renderer>();
        if (mpb != null) return;
        (colorNameId, colorStrengthNameId) = (((ShaderProperty)"_TintColor").Id, ((ShaderProperty)"_ColorStrength").Id);
        mpb = new MaterialPropertyBlock();
    }

    private void OnFrame()
    {
        if (_renderer == null || mpb == null) return;
        _renderer.GetPropertyBlock(mpb);
        mpb.SetColor(colorNameId, color);
        mpb.SetFloat(colorStrengthNameId, colorStrength);
        _renderer.SetPropertyBlock(mpb);
        if (updateColorOnce) Enabled = false;
    }
}
