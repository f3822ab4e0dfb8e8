using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// A color eraser at work. Rays leave one after another for the pieces of its color; pieces that fall in meanwhile get
/// rays too. When the last one has landed, everything that was reached goes off, and the eraser with it. Until then the
/// board does not settle. All of it happens in ticks; the pictures only show the rays.
/// </summary>
public sealed class ColorEraseRun
{
    private const uint FinishTicks = 25;

    /// <summary>How long a ray lingers at its piece, which no match may take meanwhile.</summary>
    private const uint RayFadeTicks = 50;

    private readonly ZEraseFlow _flow;
    private readonly ZEraseMap _map;
    private readonly ZEraseCell?[] _held;
    private readonly List<ZCoordinate> _reached = [];
    private readonly List<ZEraseElement> _locked = [];

    private ColorEraseRun(ZEraseFlow flow, ColorEraseOrder order)
    {
        _flow = flow;
        _map = flow.eraseMap;
        Order = order;
        _held = [_map.GetCell(order.Magic.coordinate), _map.GetCell(order.Target.coordinate)];
    }

    public ColorEraseOrder Order { get; }

    public static void Start(ZEraseFlow flow, ColorEraseOrder order)
    {
        var run = new ColorEraseRun(flow, order);
        var targets = ZMapPickUtil.SameColor(run._map, order.Color);
        // While bonus mode is skipped there is no time for rays: the eraser just goes.
        if (targets.Count == 0 || flow.prefinedAnim.isEmptyAnim)
        {
            run.EraseMagic([]);
            flow.prefinedAnim.ReleaseElementView(order.Magic, true);
            run.LetGo();
            return;
        }

        flow.IsFullScreenTiming++;
        run.Hold(true);
        flow.prefinedAnim.MagicEraseAnim(run);
        run.SendRays(targets, 0);
    }

    private void SendRays(List<ZCoordinate> targets, uint delay)
    {
        var config = ZEraseConfig.segConfig;
        OrderedSort.Sort(targets, ByFallingAngle);
        uint landed = 0;
        for (int i = 0; i < targets.Count; i++)
        {
            var co = targets[i];
            uint flight = Math.Min(config.MAGIC_ERASE_RAY_MAX_SEG,
                (uint)(ZCoordinate.GetDistance(Order.TargetCo, co) / config.MAGIC_ERASE_RAY_SPEED));
            uint launch = delay + (uint)i * config.MAGIC_ERASE_RAY_INTERVAL;
            if (PieceAt(co) is { } piece)
            {
                // It belongs to its ray now; no match may take it.
                piece.LockMatchErase(true);
                _locked.Add(piece);
                _flow.After(launch + flight + RayFadeTicks, () => piece.LockMatchErase(false));
            }
            _flow.After(launch, () => SendRay(co, flight));
            landed = Math.Max(landed, launch + flight);
        }
        _flow.After(landed, CheckForMore);
    }

    private void SendRay(ZCoordinate co, uint flight)
    {
        if (PieceAt(co) is not { } piece || piece.color != Order.Color) return;

        _map.GetCell(co)!.SetForceBlock(true);
        if (!_reached.Contains(co)) _reached.Add(co);
        if (!string.IsNullOrEmpty(Order.TurnMsg))
            _flow.InsertMsgsToTimeline([ZPatternHelper.MagicTurnSpecialNew(Order.TurnMsg, co, flight)]);
        _flow.prefinedAnim.MagicEraseRay(this, co, flight);
    }

    private void CheckForMore()
    {
        var more = ZMapPickUtil.SameColor(_map, Order.Color);
        more.RemoveAll(_reached.Contains);
        if (more.Count > 0) SendRays(more, ZEraseConfig.segConfig.MAGIC_ERASE_RAY_INTERVAL);
        else Finish();
    }

    private void Finish()
    {
        foreach (var co in _reached) _map.GetCell(co)?.SetForceBlock(false);
        EraseMagic(ZPatternHelper.MagicTrigger(Order.TriggerMsg, Order.TriggerDelay, Order.TriggerInterval, _reached));
        _flow.prefinedAnim.MagicEraseEnd(this, Order.MagicEraseDelay);
        _flow.After(Order.MagicEraseDelay + FinishTicks, () =>
        {
            _flow.IsFullScreenTiming--;
            LetGo();
        });
    }

    private void EraseMagic(IReadOnlyList<ZEraseMsg> triggers)
    {
        var response = new ZEraseMsgResponse().Erase(Order.Magic).Pattern(triggers);
        _flow.PlayRsp(response);
        _flow.OnSquareFlyEnd();
        _flow.InsertMsgsToTimeline([.. response.patterns]);
    }

    private void LetGo()
    {
        Hold(false);
        foreach (var piece in _locked) piece.LockMatchErase(false);
        Order.Target.LockMatchErase(false);
        ZMapPickUtil.RemoveMagicColor(Order.Color);
    }

    private void Hold(bool hold)
    {
        foreach (var cell in _held) cell?.SetForceBlock(hold);
    }

    private ZEraseElement? PieceAt(ZCoordinate co) => _map.GetElement(co, ZElementLayer.OBJECT, ZCellShape.CENTER);

    // Clockwise, beginning at the left. Whole numbers only: a rounded angle could order two rays differently on
    // another machine, and with them everything that follows.
    private int ByFallingAngle(ZCoordinate a, ZCoordinate b)
    {
        var (from, to) = (a - Order.TargetCo, b - Order.TargetCo);
        int half = UpperHalf(to).CompareTo(UpperHalf(from));
        return half != 0 ? half : from.x * to.y - from.y * to.x;
    }

    private static bool UpperHalf(ZCoordinate step) => step.y > 0 || (step.y == 0 && step.x < 0);
}
