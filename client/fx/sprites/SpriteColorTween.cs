/*
 * Tints the sprite through a property block, so its shared material stays unchanged. OnCreated
 * creates the block only when it finds a renderer, which is why a check of _sr is enough before
 * _mpb is used.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tints the sprite of its object. The sprite's material must have the shader "Sprites/ColorMask".</summary>
public class SpriteColorTween : Component
{
    public float _tween_speed, _tween_blend;

    private MaterialPropertyBlock? _mpb;
    private SpriteRenderer? _sr;

    public void ToHue(Color h)
    {
        if (_sr == null) return;
        // Reading the current block first keeps its other values when it is set again.
        _sr.GetPropertyBlock(_mpb!);
        _sr.SetPropertyBlock(ShaderHelper.ApplyColor_PhotoShop_Mode(_mpb, h));
    }

    public void TweenHue(Color fromH, Color toH, float duration) => Tweens.Between(0f, 1f, duration, t =>
    {
        if (_sr == null) return;
        _sr.GetPropertyBlock(_mpb!);
        _sr.SetPropertyBlock(ShaderHelper.TweenColor_PhotoShop_Mode(_mpb, fromH, toH, t));
    });

    private void OnCreated()
    {
        _sr = GetComponent<SpriteRenderer>();
        if (_sr == null) D.error("【没有Sprite Renderer 组件】");
        else _mpb ??= new MaterialPropertyBlock();
    }
}
