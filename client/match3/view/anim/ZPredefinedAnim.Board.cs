using System.Numerics;
using Cinderhold.Engine;
using Space = Cinderhold.ZEraseTweenExtension.Space;

namespace Cinderhold;

// Animations for showing, hiding, filling and shuffling the board.
public partial class ZPredefinedAnim
{
    public override IEraseAnim? Appearance(ZEraseElement e, float delay)
    {
        if (e.view is not { } view || view == null) return null;
        const float pop = 0.3f, fadeIn = 0.4f;
        view.Transform.LocalScale = Vector3.Zero;
        var sequence = Tweens.Sequence()
            .AppendCallback(() => view.SetVisiable(true))
            .Append(view.Transform.TweenScale(1, pop).WithEase(Ease.OutBack, 1.7f));
        foreach (var sprite in view.SpritesToFade())
        {
            float alpha = sprite.Color.A;
            sprite.Color = sprite.Color.WithAlpha(0);
            sequence.Join(sprite.TweenAlpha(alpha, fadeIn));
        }
        return Anim(sequence.WithDelay(delay));
    }

    public IEraseAnim? Disappear(ZEraseElementView view, float duration)
    {
        var sequence = Tweens.Sequence();
        foreach (var sprite in view.SpritesToFade()) sequence.Insert(0, sprite.TweenAlpha(0, duration));
        return Anim(sequence);
    }

    /// <summary>Creates the view of a new piece. The view is transparent at first, and fades in while the piece falls.</summary>
    public override IEraseAnim? DropGen(ZEraseElement e)
    {
        if (isEmptyAnim || e.view != null || e.currentCell == null) return null;
        if (_mapBoard.CreateElement(e) is { } view) view.SetAlpha(0);
        return null;
    }

    public override IEraseAnim[]? SimpleGen(ZEraseElement e, float delay)
    {
        const float noDelay = 0.000001f;
        if (isEmptyAnim) return null;
        var made = CreateElementView(e);
        if (delay <= noDelay) return null;
        if (made != null) made.SceneObject.SetActive(false);
        return [Anim(Tweens.Sequence().AppendInterval(delay).AppendCallback(() =>
        {
            if (e.currentCell != null && e.view != null) e.view.SceneObject.SetActive(true);
        }))];
    }

    public override IEraseAnim[]? GenJam(ZEraseElement e, float delay)
    {
        if (isEmptyAnim) return null;
        float duration = Seconds(Config.JAM_GEN_SEG);
        return [Anim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                IncreaseTargetDisplay(ZLvTarget.JAM);
                PlayAudio("m_carpet");
                FxWithDuration("fx_jam", e.coordinate, duration);
            })
            .AppendInterval(duration * 3 / 4)
            .AppendCallback(() => CreateElementView(e)))];
    }

    /// <summary>Moves each piece in an arc across the center of the board to its new cell. All pieces arrive at the same time.</summary>
    public override IEraseAnim? Shuffle(ZEraseElement? e)
    {
        if (isEmptyAnim || e?.view is not { } view || view == null) return null;
        var from = view.Transform.LocalPosition;
        var middle = new Vector3(_mapBoard.GetMapBoardCenter() + new Vector2(2), from.Z);
        var way = from - middle;
        var aside = new Vector3(-way.Y, way.X, 0);
        int late = EngineRandom.Range(5, 20);
        return Anim(Tweens.Sequence()
            .AppendInterval(Seconds(Config.Shuff_Animation_Waite_Seg + late))
            .Append(view.Transform.DoBezier(middle + way / 2 + aside / 2, middle, new Vector3(e.coordinate.ToMapPosition(), from.Z),
                Seconds(Config.Shuff_Animation_Seg - late), Space.Self).WithEase(Ease.OutBack, 0.8f)));
    }

    public override void ShuffleFx()
    {
        if (isEmptyAnim) return;
        PlayAudio("m_shuffle");
        FxWithPosDuration("fx_ui_dj_A", _mapBoard.GetMapBoardCenter(), Seconds(Config.Shuff_Animation_Seg + Config.Shuff_Animation_Waite_Seg));
    }

    public IEraseAnim[]? ConveyerMove(ZEraseElement? e) => isEmptyAnim || e?.view is not { } view || view == null
        ? null
        : [Anim(view.Transform.TweenPosition(_mapBoard.Coordinate2WordPos(e.coordinate), 0.4f).WithEase(Ease.OutSine))];
}
