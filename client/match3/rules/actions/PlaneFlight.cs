using System.Numerics;

namespace Cinderhold;

/// <summary>
/// The flight of a plane to its target. The target stays reserved until the plane lands. If the target disappears, the plane flies
/// to another one; if there is no target at the start, it hovers and searches again. The animations only show the flight.
/// </summary>
public sealed class PlaneFlight
{
    private const uint LookAgainTicks = 10;
    private const int MostLooks = 20;

    private readonly ZEraseFlow _flow;
    private Vector3 _start;

    // The number of the current part of the flight. Callbacks of an earlier part are ignored.
    private int _leg;
    private bool _hasClaim = true;

    private PlaneFlight(ZEraseFlow flow, ZEraseElement element, ZCoordinate target, int index)
    {
        _flow = flow;
        Element = element;
        Target = target;
        Index = index;
        _start = Center(element.coordinate);
    }

    /// <summary>The element that the plane was made from.</summary>
    public ZEraseElement Element { get; }

    public ZCoordinate Target { get; private set; }

    /// <summary>The index of the plane if three start together, otherwise negative.</summary>
    public int Index { get; }

    /// <summary>Adds the flight to a response. It starts when the response is applied, and takes the given number of ticks.</summary>
    public static void TakeOff(ZEraseFlow flow, ZEraseElement element, ZCoordinate target, uint flight, int index, ZEraseMsgResponse response)
    {
        if (flow.prefinedAnim.isEmptyAnim) return;
        var plane = new PlaneFlight(flow, element, target, index);
        response.Animate(flow.prefinedAnim.SquareEraseFlyAnim(plane, flight)).Afterwards(() =>
        {
            if (target == ZCoordinate.Invalid) plane.Hover(0);
            else plane.Fly(flight);
        });
    }

    private void Fly(uint flight)
    {
        int leg = ++_leg;
        foreach (float part in ZEraseConfig.segConfig.Square_Check_Point)
            After((uint)(part * flight), () =>
            {
                if (leg == _leg) CheckTarget(part);
            });
        After(flight, () =>
        {
            if (leg != _leg) return;
            ReleaseTarget();
            _flow.prefinedAnim.PlaneLanded(this);
        });
    }

    private void CheckTarget(float part)
    {
        if (_flow.eraseMap.GetTopElement(Target) is { } top && top.SquareEraseCanAttack()) return;
        ReleaseTarget();
        var target = Pick(ZEraseDefine.SquareNormal);
        _hasClaim = target == Target;
        // Without another target the plane keeps its course. If it turned each time, it would never land.
        if (target != ZCoordinate.Invalid && target != Target) TurnTo(target, Vector3.Lerp(_start, Center(Target), part));
    }

    private void ReleaseTarget()
    {
        if (_hasClaim) ZMapPickUtil.RemoveRocketTarget(Target);
        _hasClaim = false;
    }

    private void Hover(int looks) => After(LookAgainTicks, () =>
    {
        var target = Pick(ZEraseDefine.SquareBase);
        if (target == ZCoordinate.Invalid)
        {
            if (looks < MostLooks && !_flow.runtime.goal.IsTargetFinished())
            {
                Hover(looks + 1);
                return;
            }
            target = Pick(ZEraseDefine.SquareNormal);
            if (target == ZCoordinate.Invalid) target = ZCoordinate.Zero;
        }
        TurnTo(target, _start);
    });

    private void TurnTo(ZCoordinate target, Vector3 from)
    {
        Target = target;
        _hasClaim = true;
        _start = from;
        uint flight = ZMapPickUtil.CalculateSquareFlyTime(from, Center(target));
        var response = new ZEraseMsgResponse().RocketTarget(target, flight).BlockCell(target, (int)flight)
            .Pattern(ZPatternHelper.EraseSquareSquare_SingleCell(_flow.eraseMap, target, flight));
        _flow.PlayRsp(response);
        _flow.OnSquareFlyEnd();
        _flow.InsertMsgsToTimeline([.. response.patterns]);
        _flow.prefinedAnim.SquareFlyAgain(this, flight);
        Fly(flight);
    }

    private ZCoordinate Pick(string rocketType) => ZMapPickUtil.GetRocketTarget(_flow.runtime, _flow.eraseMap, rocketType)[0];

    private void After(uint ticks, System.Action call) => _flow.After(ticks, call);

    private static Vector3 Center(ZCoordinate co) => new(co.ToMapPosition(), 0);
}
