using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// A player who thinks for long is shown a move, three times over.
public partial class ZPredefinedAnim
{
    private const int HintLoops = 3;

    // The parts of a loop: out, a little back, out again, home.
    private const float HintOut = 0.285714f, HintBack = 0.1f, HintHome = 0.51428f;

    private readonly List<ZEraseCellFlash> _flashCells = [];
    private readonly List<ZEraseElementView> _mergeElementViews = [];
    private TweenSequence? _hintSeq;
    private Action? _hintOver;
    private ZGameFx? _hintLineFx;
    private string _hintLineFxName = "";

    /// <summary>A plain match: the piece nudges toward its place, and the cells of the match light up.</summary>
    public override void HintNormal(HintMove move)
    {
        if (isEmptyAnim || _hintSeq != null) return;
        RecycleHintFlashes();
        if (_eraseMap?.GetCell(move.From) == null) return;
        float duration = Config.HintMoveDuration;
        LoopHint(duration, () =>
        {
            NudgeToTarget(move, duration);
            FlashHint(move, duration);
        }, null);
    }

    /// <summary>A match that makes a special piece: also shows its pattern, and the pieces of it glow.</summary>
    public override void HintMerge(HintMove move)
    {
        if (isEmptyAnim) return;
        ShowHintLineRender(move);
        if (_hintSeq != null) return;

        _mergeElementViews.Clear();
        foreach (var co in move.Cos)
            if (co != move.To)
                AddGlowing(co);
        AddGlowing(move.From);
        if (_eraseMap?.GetCell(move.From) == null) return;

        float duration = Config.MergeHintMoveDuration;
        LoopHint(duration, () =>
        {
            NudgeToTarget(move, duration);
            foreach (var view in _mergeElementViews)
                if (view != null)
                    view.PlayHighLightEffect();
        }, () =>
        {
            foreach (var view in _mergeElementViews)
                if (view != null)
                    view.StopHighLightEffect();
            _mergeElementViews.Clear();
            HideHintLineRender();
        });
    }

    /// <summary>A tap on a special piece: it swells twice.</summary>
    public override void HintTrigger(HintMove move)
    {
        if (isEmptyAnim || _hintSeq != null) return;
        ShowHintLineRender(move);
        if (_eraseMap?.GetCell(move.From) is not { } cell) return;
        float duration = Config.TriggerHintMoveDuration;
        LoopHint(duration, () =>
        {
            if (RootOf(cell.Object) is not { } root) return;
            Tweens.Sequence().WithTarget(root)
                .Append(root.TweenScale(1.52f, duration * 0.1f).WithEase(Ease.OutSine))
                .Append(root.TweenScale(1.24f, duration * 0.28571f).WithEase(Ease.OutSine))
                .Append(root.TweenScale(1.52f, duration * 0.1f).WithEase(Ease.OutSine))
                .Append(root.TweenScale(1, duration * HintHome).WithEase(Ease.OutBack));
        }, HideHintLineRender);
    }

    /// <summary>Two special pieces nudge toward each other.</summary>
    public override void HintSpecial(HintMove move)
    {
        if (isEmptyAnim || _hintSeq != null) return;
        ShowHintLineRender(move);
        if (_eraseMap?.GetCell(move.From) is not { } cell || _eraseMap.GetCell(move.To) is not { } cellTo) return;
        float duration = Config.SpecialHintMoveDuration;
        var toward = HintWay(move);
        LoopHint(duration, () =>
        {
            if (RootOf(cell.Object) is not { } one || RootOf(cellTo.Object) is not { } other) return;
            Nudge(one, toward * 0.08f, toward * 0.05f, duration);
            Nudge(other, toward * -0.08f, toward * -0.05f, duration);
        }, HideHintLineRender);
    }

    /// <summary>Ends the hint at once. A piece that still moves is brought home when it is swapped.</summary>
    public override void HideHint()
    {
        HideHintLineRender();
        RecycleHintFlashes();
        if (_hintSeq == null) return;
        // Not completed: that would begin the loops that are left.
        _hintSeq.Kill();
        EndHint();
    }

    public override void Dispose()
    {
        _hintSeq?.Kill();
        _hintSeq = null;
    }

    /// <summary>Frames the pattern that the move would make.</summary>
    public void ShowHintLineRender(HintMove hintMove)
    {
        if (_hintLineFx != null) return;
        _hintLineFxName = HintMoveUtil.GetHintMoveFxName(hintMove.MoveType) ?? "";
        if (_hintLineFxName == "") return;
        _hintLineFx = ZEraseElementPool.Instance.GetFx(_hintLineFxName, _mapBoard.currentMapGrid.effectRoot);
        if (_hintLineFx == null) return;
        var at = hintMove.To == ZCoordinate.Invalid ? hintMove.From : hintMove.To;
        _hintLineFx.Transform.LocalPosition = new Vector3(at.ToMapPosition(), 0);
        _hintLineFx.Transform.LocalEulerAngles = HintMoveUtil.GetHintMoveFxRotation(hintMove);
        _hintLineFx.PlayAll();
    }

    public void HideHintLineRender()
    {
        if (_hintLineFx != null) ZEraseElementPool.Instance.PutFx(_hintLineFxName, _hintLineFx);
        (_hintLineFx, _hintLineFxName) = (null, "");
    }

    private void LoopHint(float duration, Action show, Action? over)
    {
        _hintOver = over;
        _hintSeq = Tweens.Sequence().WithLink(_mapBoard).AppendCallback(show).AppendInterval(duration).WithLoops(HintLoops).OnComplete(EndHint);
    }

    private void EndHint()
    {
        _hintSeq = null;
        _hintOver?.Invoke();
    }

    private void NudgeToTarget(HintMove move, float duration)
    {
        var element = _eraseMap?.GetCell(move.From)?.ObjectOrEmpty;
        if (RootOf(element) is not { } root) return;
        var toward = HintWay(move);

        // It is drawn above the piece that it nudges.
        var picture = element!.view!.GetComponentInChildren<SpriteRenderer>();
        int order = picture?.SortingOrder ?? 0;
        var other = _eraseMap!.GetCell(move.To)?.GetTopElement(ZElementLayer.SAND)?.view;
        var otherPicture = other != null ? other.GetComponentInChildren<SpriteRenderer>() : null;
        if (picture != null && otherPicture != null && otherPicture.SortingOrder >= order) picture.SortingOrder = otherPicture.SortingOrder + 1;

        Nudge(root, toward * 0.13f, toward * 0.1f, duration, farScale: 1.1f, nearScale: 1.08f).AppendCallback(() =>
        {
            if (picture != null) picture.SortingOrder = order;
        });
    }

    private static TweenSequence Nudge(Transform root, Vector2 far, Vector2 near, float duration, float farScale = 1, float nearScale = 1)
    {
        var sequence = Tweens.Sequence().WithTarget(root);
        Move(far, farScale, HintOut, Ease.OutSine);
        Move(near, nearScale, HintBack, Ease.OutSine);
        Move(far, farScale, HintBack, Ease.OutSine);
        Move(Vector2.Zero, 1, HintHome, Ease.OutBack);
        return sequence;

        void Move(Vector2 to, float scale, float part, Ease ease)
        {
            sequence.Append(root.DOLocalMove(to, duration * part).WithEase(ease));
            if (farScale != 1) sequence.Join(root.TweenScale(scale, duration * part).WithEase(ease));
        }
    }

    private void FlashHint(HintMove move, float duration)
    {
        if (_flashCells.Count == 0)
            foreach (var co in move.Cos)
                if (TakeCellFlash(co) is { } flash)
                    _flashCells.Add(flash);
        foreach (var flash in _flashCells) flash.Hint(duration - 0.05f);
    }

    private void RecycleHintFlashes()
    {
        foreach (var flash in _flashCells)
            if (flash != null)
                ZEraseElementPool.Instance.PutFx("fx_cell_flash", flash.GetComponent<ZGameFx>());
        _flashCells.Clear();
    }

    private void AddGlowing(ZCoordinate co)
    {
        if (_eraseMap?.GetCell(co)?.Object?.view is { } view && view != null) _mergeElementViews.Add(view);
    }

    /// <summary>From one cell of the move to the other, in pixels of the board, a cell long.</summary>
    private static Vector2 HintWay(HintMove move)
    {
        var way = move.To.ToMapPosition() - move.From.ToMapPosition();
        return way == Vector2.Zero ? way : Vector2.Normalize(way) * ZEraseDefine.CELL_SIZE;
    }

    /// <summary>What a hint moves of an element; a blast that still shakes it ends.</summary>
    private static Transform? RootOf(ZEraseElement? e)
    {
        if (e?.view is not { } view || view == null) return null;
        if (view.body != null) view.body.Reset();
        return view.root;
    }
}
