using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a special piece. It has animations for being swapped, created and triggered, and for landing.</summary>
public class ZEraseSpecialElementView : ZEraseElementView
{
    private const string MagicTriggerFxName = "FX_ts_B";
    private const float MagicTriggerSeconds = 20;

    public SpriteRenderer? Icon;

    // The renderers, and the offset of each from the piece's sorting order.
    private Renderer[]? _sps;
    private int[] _offsets = [];
    private ZGameFx? _magicTriggerEffect;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        int layerOrder = ZEraseDefine.GetOrderLayerByOldLayer(element.layer);
        if (_sps == null && root is { } parts)
        {
            _sps = [.. parts.SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true)];
            _offsets = Array.ConvertAll(_sps, part => part.SortingOrder - layerOrder);
        }
        SetSortingOrder(layerOrder);
        if (Icon != null) SetElementImg(element, Icon, Icon.SortingOrder - layerOrder);
    }

    public override void Release(bool cache)
    {
        base.Release(cache);
        RecycleFrameAnim();
    }

    public override void ResetFxState()
    {
        // An effect that was still attached at the end of the last battle would play again on this view.
        foreach (var left in GetComponentsInChildren<ZGameFx>(includeInactive: true)) left.SceneObject.DestroyNow();
        if (_element.name == ZElementName.COLOR_ERASE) root?.Find("effect")?.SceneObject.SetActive(false);
    }

    public override void SetSortingOrder(int order)
    {
        if (_sps == null) return;
        for (int i = 0; i < _sps.Length; i++)
            if (_sps[i] != null)
                _sps[i].SortingOrder = order + _offsets[i];
    }

    public override int GetSortingOrder() => _sps is [var first, ..] && first != null ? first.SortingOrder - _offsets[0] : 0;

    public override void PlaySelectAnim() => PlayAnimation("FX_suofang_1");

    public override void PlaySwapAnim() => PlayBoth("_SWAP");

    public override void PlayCombinedAnim() => PlayBoth("_CREAT");

    public override void PlayPrewarPropsFillAnim() => PlayBoth("_FILL", "FX_bomb_s_1");

    public override void PlayFallEndAnim(float speed, bool isCollected)
    {
        base.PlayFallEndAnim(speed, isCollected);
        if (frameAnims.Count == 0) PlayBoth("_DROP");
    }

    /// <summary>Plays the animation of a triggered piece.</summary>
    public void PlayTriggerAnim()
    {
        RecycleFrameAnim();
        PlayBoth(_element.name == ZElementName.COLOR_ERASE ? "_TRIGGER_LOOP" : "_TRIGGER");
    }

    /// <summary>Shows the glow of an active color eraser until it is stopped.</summary>
    public void PlayMagicTriggerEffect(ZPredefinedAnim anim, ZCoordinate center) =>
        anim.FxWithDuration(MagicTriggerFxName, center, MagicTriggerSeconds, 0,
            onBegin: fx => _magicTriggerEffect = fx.GetComponent<ZGameFx>(), isAutoRecycle: false);

    public void StopMagicTriggerEffect()
    {
        ZEraseElementPool.Instance.PutFx(MagicTriggerFxName, _magicTriggerEffect);
        _magicTriggerEffect = null;
    }

    /// <summary>Plays an animation clip and a frame animation, whose names consist of the element's name and a suffix.</summary>
    private void PlayBoth(string what, string? clip = null)
    {
        string name = _element.name + what;
        PlayAnimation(clip ?? name);
        ZEraseElementPool.Instance.GetFrameAnimTemplate(name, Transform, null, RemoveFrameAnim, frames =>
        {
            AddFrameAnim(frames);
            frames.Play();
        });
    }
}
