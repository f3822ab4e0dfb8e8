using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// Runs a color eraser. It sends rays one after another to all pieces of its color, also to those that fall in meanwhile. When the
/// last ray has landed, the reached pieces are triggered and the eraser is removed. Until then no chain ends. All of this is
/// counted in ticks, and the animations only show it.
/// </summary>
public sealed class ColorEraseRun
{
    private const uint FinishTicks = 25;

    /// <summary>The time for which a reached piece stays locked against matches.</summary>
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
        // The rays are skipped when the player skips the bonus: the eraser is removed immediately.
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
                // The piece is reserved for its ray and must not match meanwhile.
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

    // Orders the cells clockwise, starting at the left. The comparison uses integers only, since rounded angles could give another
    // order, and thus another battle, on another machine.
    private int ByFallingAngle(ZCoordinate a, ZCoordinate b)
    {
        var (from, to) = (a - Order.TargetCo, b - Order.TargetCo);
        int half = UpperHalf(to).CompareTo(UpperHalf(from));
        return half != 0 ? half : from.x * to.y - from.y * to.x;
    }

    private static bool UpperHalf(ZCoordinate step) => step.y > 0 || (step.y == 0 && step.x < 0);
}
