/*
 * Subscribes to the Drawing event of the texture widget on the same object and, at each draw,
 * copies the public fields into the material it receives. A changed field therefore takes effect
 * at the next draw.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws the texture widget on the same object with scan lines and shifted color channels.</summary>
public class UiTextureEffectMgr : Component
{
    private const string Keyword = "_SCAN_EFFECT";

    private static readonly ShaderProperty _scanLineData = "_ScanlineData", _aberration = "_aberration";

    public bool m_scanLine;
    public float m_scanLineSpeed = 0.1f, m_scanLineScale, m_scanLineXShift, m_scanLineIntensity, m_aberration;

    private TextureWidget? m_texture;
    private Material? m_material;

    private void OnCreated()
    {
        m_texture = GetComponent<TextureWidget>();
        if (m_texture != null) m_texture.Drawing += OnRender;
    }

    private void OnRender(Material? material)
    {
        if (material == null) return;
        m_material = material;
        if (!m_scanLine)
        {
            // The keyword stays set on the material after a draw, so it has to be switched off
            // explicitly.
            m_material.DisableKeyword(Keyword);
            return;
        }
        m_material.EnableKeyword(Keyword);
        // The order is intensity, scale, shift, speed, not that of the fields.
        m_material.SetVector(_scanLineData, new Vector4(m_scanLineIntensity, m_scanLineScale, m_scanLineXShift, m_scanLineSpeed));
        m_material.SetFloat(_aberration, m_aberration);
    }
}
