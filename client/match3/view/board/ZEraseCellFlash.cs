using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lights up the ground of a cell, for a short time or as part of a hint.</summary>
public class ZEraseCellFlash : ZEraseBaseView
{
    public const string FlashFxName = "fx_cell_flash";
    private const int Order = 110, Flashes = 2;
    private const float HintAlpha = 0.65f;

    public float FlashTime = 0.75f;
    public float alphaStart = 1;

    private SpriteRenderer _spRender = null!;
    private Color _color;
    private Tween? _flashTween, _hintTween;

    /// <summary>Plays a flash, then returns it to the pool and removes it from the dictionary of running flashes.</summary>
    public void Flash(Dictionary<int, ZEraseCellFlash> cacheDict, int posKey)
    {
        Stop();
        _flashTween = Tweens.Between(0, alphaStart, FlashTime, ShowAlpha).WithEase(Ease.OutFlash, Flashes).WithTarget(SceneObject).OnComplete(() =>
        {
            ZEraseElementPool.Instance.PutFx(FlashFxName, GetComponent<ZGameFx>());
            cacheDict.Remove(posKey);
        });
    }

    /// <summary>Fades the light in and out. The caller returns it to the pool.</summary>
    public void Hint(float duration)
    {
        Stop();
        _hintTween = Tweens.Sequence()
            .Append(_spRender.TweenAlpha(HintAlpha, duration / 2).WithEase(Ease.OutSine))
            .Append(_spRender.TweenAlpha(0, duration / 2).WithEase(Ease.InSine)).WithLink(SceneObject);
    }

    protected void OnCreated()
    {
        _spRender = GetComponentInChildren<SpriteRenderer>(includeInactive: true)!;
        _color = _spRender.Color;
        _spRender.SortingOrder = Order;
        ShowAlpha(alphaStart);
    }

    private void Stop()
    {
        _flashTween?.Kill();
        _hintTween?.Kill();
        ShowAlpha(0);
    }

    private void ShowAlpha(float alpha) => _spRender.Color = _color.WithAlpha(alpha);
}
