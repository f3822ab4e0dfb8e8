using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The color, the glow, the outline and the shaking of the sprite.
public partial class BuildingSpriteComponent
{
    private const float GlowSeconds = 0.5f, OutlineWidth = 5;
    private const int ShakeVibrato = 30;

    private Color _color = Color.White;
    private float _shininess = 1;
    private Tween? _tweener;
    private MaterialPropertyBlock? _selectMpb;
    private Material? _outLineMat;

    public Color rgb
    {
        get => _color;
        set
        {
            _color = value;
            ApplyColor();
        }
    }

    /// <summary>Lets the brightness of the sprite increase and decrease repeatedly; -1 loops means endlessly.</summary>
    public void PlaySelectedEffect(float alpha, int loops) =>
        _tweener ??= Tweens.To(() => _shininess, SetShininess, alpha, GlowSeconds).WithLoops(loops, LoopKind.Yoyo);

    public void StopSelectEffect()
    {
        if (_tweener == null) return;
        _tweener.Kill();
        _tweener = null;
        SetShininess(1);
    }

    public void PlayShake(float duration, Vector3 strength)
    {
        if (renderTrans != null) renderTrans.TweenShakePosition(duration, strength, ShakeVibrato);
    }

    public void StopShake()
    {
        if (renderTrans != null) Tweens.Kill(renderTrans);
    }

    private void SetShininess(float value)
    {
        _shininess = value;
        ApplyColor();
    }

    // A renderer with a property block needs its own draw call, so the block is only set while the building is tinted or glows.
    private void ApplyColor()
    {
        if (renderer == null) return;
        var color = _color.WithAlpha(_shininess);
        if (color != Color.White) (_selectMpb ??= new()).SetColor(ShaderProperty.Color, color);
        renderer.SetPropertyBlock(color == Color.White ? null : _selectMpb);
    }

    private void SetOutline(bool isOn)
    {
        if (isOn)
        {
            if (_outLineMat == null) _outLineMat = new Material(renderer!.UsedMaterial);
            _outLineMat.EnableKeyword("OUTLINE_ON");
            _outLineMat.SetFloat("_OutlineWidth", OutlineWidth);
            renderer!.SharedMaterial = _outLineMat;
        }
        else if (_outLineMat != null)
        {
            if (renderer != null) renderer.SharedMaterial = _authored.Material;
            _outLineMat.Destroy();
            _outLineMat = null;
        }
    }
}
