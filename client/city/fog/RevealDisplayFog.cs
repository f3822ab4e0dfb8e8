/*
 * Keeps one progress value, which SetProgress stores and passes to the shader as x of
 * "_revealProgress". ApplayObjectParams must run before PlayAnim, since it replaces the default
 * duration of one second with that of the configuration. Unloading sets the progress back to 0.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Fog with a burning animation. <see cref="PlayAnim"/> plays the animation for -1, and jumps to its end for 0.</summary>
public class RevealDisplayFog() : LayeredFogObject("DisplayFog", true)
{
    private static readonly ShaderProperty _tillingOffset = "_TillingOffset", _revealProgress = "_revealProgress";

    private float _animDuration = 1, _progress;
    private Tween? _revealTween;

    public override void Load()
    {
        base.Load();
        SetMesh(FogMeshType.MainMesh);
        SetMaterial(FogMatType.TransparentDisplayFog);
    }

    public override void ApplayObjectParams()
    {
        base.ApplayObjectParams();
        if (_meshRenderer == null || config == null) return;
        _animDuration = config.revealDuration;
        SetShaderValue(_tillingOffset, config.tiling);
    }

    public override void PlayAnim(int animId)
    {
        // At progress 0.4, -1 is ignored, so a running reveal is not restarted, but 0 still passes
        // and kills the tween, which would otherwise overwrite the final 1.
        if (animId != 0 && (animId != -1 || _progress > 0.0001f)) return;
        _revealTween?.Kill();
        if (animId == 0) SetProgress(1);
        else _revealTween = Tweens.To(() => _progress, SetProgress, 1, _animDuration).WithLink(sceneObject);
    }

    protected override void BeforeObjectUnload()
    {
        SetProgress(0);
        _revealTween?.Kill();
    }

    private void SetProgress(float progress)
    {
        _progress = progress;
        SetShaderValue(_revealProgress, new Vector4(progress, 0, 0, 0));
    }
}
