using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Hints: after a period without input, a possible move is shown three times.
public partial class ZPredefinedAnim
{
    private const int HintLoops = 3;

    // The durations of a loop's movements as fractions of the loop: out, slightly back, out again, home. The movements "back" and
    // "out again" take equally long.
    private const float HintOut = 0.285714f, HintBack = 0.1f, HintHome = 0.51428f;

    private readonly List<ZEraseCellFlash> _flashCells = [];
    private readonly List<ZEraseElementView> _mergeElementViews = [];
    private TweenSequence? _hintSeq;
    private Action? _hintOver;
    private ZGameFx? _hintLineFx;
    private string _hintLineFxName = "";

    /// <summary>Shows a normal match: the piece moves slightly toward its target cell, and the cells of the match light up.</summary>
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

    /// <summary>Shows a match that creates a special piece: the pattern is framed, and the pieces of the match glow.</summary>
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

    /// <summary>Shows a special piece that can be triggered by a tap: the piece grows twice.</summary>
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

    /// <summary>Shows two special pieces that can be combined: they move slightly toward each other.</summary>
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

    /// <summary>Ends the hint at once. A piece that is still moving finishes its movement when it is swapped.</summary>
    public override void HideHint()
    {
        HideHintLineRender();
        RecycleHintFlashes();
        if (_hintSeq == null) return;
        // The sequence is killed without completing it, since completing it would start the remaining loops.
        _hintSeq.Kill();
        EndHint();
    }

    public override void Dispose()
    {
        _hintSeq?.Kill();
        _hintSeq = null;
    }

    /// <summary>Shows a frame around the pattern that the move would make.</summary>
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

        // The moved piece must be drawn above the piece that it overlaps.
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

    /// <summary>
    /// Returns the direction from the move's first cell to its target cell, as a vector in board pixels with the length of a cell.
    /// </summary>
    private static Vector2 HintWay(HintMove move)
    {
        var way = move.To.ToMapPosition() - move.From.ToMapPosition();
        return way == Vector2.Zero ? way : Vector2.Normalize(way) * ZEraseDefine.CELL_SIZE;
    }

    /// <summary>Returns the transform that a hint animates, and ends any movement that a blast has caused in the piece.</summary>
    private static Transform? RootOf(ZEraseElement? e)
    {
        if (e?.view is not { } view || view == null) return null;
        if (view.body != null) view.body.Reset();
        return view.root;
    }
}
