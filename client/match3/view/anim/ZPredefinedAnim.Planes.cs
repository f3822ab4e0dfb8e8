using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Space = Cinderhold.ZEraseTweenExtension.Space;

namespace Cinderhold;

// Animations of planes, which fly to their targets alone, in threes, or with another special piece. The rules decide the targets
// and the durations.
public partial class ZPredefinedAnim
{
    private const string SquareEraseFlyFxName = "fx_cross_extra";
    private const string CombineSweep = "COMBINE_COURSE";

    /// <summary>The delay in seconds until the plane is shown, so that the view of its piece is removed first.</summary>
    private const float PlaneShowDelay = 0.05f;

    /// <summary>The rotation of a plane before its launch: up and slightly to the left.</summary>
    private static readonly Vector3 _launchAngles = new(0, 0, 52);

    private readonly Dictionary<PlaneFlight, PlanePicture> _planes = [];

    public override IEraseAnim? SquareEraseFlyAnim(PlaneFlight flight, uint duration)
    {
        if (isEmptyAnim) return null;
        float seconds = Seconds(duration);
        return Once(() => FxWithDuration(SquareEraseFlyFxName, flight.Element.coordinate, seconds + 2, PlaneShowDelay, fx =>
        {
            var plane = _planes[flight] = new PlanePicture(fx);
            // The delay is subtracted, so that the plane lands in the same tick as in the rules.
            if (flight.Target != ZCoordinate.Invalid) DoFly(flight, plane, seconds - PlaneShowDelay, isSwerve: false);
            else Drift(plane);
        }, isAutoRecycle: false));
    }

    public override void SquareFlyAgain(PlaneFlight flight, uint duration)
    {
        if (_planes.TryGetValue(flight, out var plane) && plane.Plane != null) DoFly(flight, plane, Seconds(duration), isSwerve: true);
    }

    public override void PlaneLanded(PlaneFlight flight)
    {
        if (!_planes.Remove(flight, out var plane) || plane.Plane == null) return;
        plane.Course?.Kill();
        PlayAudio("m_cross_2");
        FxWithPosDuration("fx_shizi_baozha", LandingPlace(flight), 1);
        FlashCellGround(flight.Target, 0);
        ZEraseElementPool.Instance.PutFx(SquareEraseFlyFxName, plane.Plane.GetComponent<ZGameFx>());
    }

    /// <param name="isSwerve">True if the plane is already flying, so that it needs no launch.</param>
    private void DoFly(PlaneFlight flight, PlanePicture picture, float duration, bool isSwerve)
    {
        var config = Config;
        var place = picture.Plane.Transform;
        var from = place.LocalPosition;
        var to = LandingPlace(flight);
        if (!isSwerve) place.LocalScale = Vector3.One;
        picture.Plane.Name = flight.Target.ToString();
        if (picture.Parts is { } parts)
        {
            parts.SetShadow(duration);
            if (parts.main != null) parts.main.EulerAngles = _launchAngles;
        }

        float launchWait = Seconds(config.Square_Plane_Launch_Wait);
        var (riseTime, offset) = flight.Index < 0
            ? (0, Vector2.Zero)
            : (Seconds(config.Super_Square_Fly_Time), ZEraseDefine.Super_Square_Fly_Offset[flight.Index]);
        var start = from.XY() + offset;
        var end = to + LandingOffset(from.XY() - to);
        var control = GetBezierControlPoints(start, end);
        float wait = isSwerve ? 0 : launchWait;

        var course = Tweens.Sequence()
            .AppendCallback(() => picture.Parts?.PlayLaunch())
            .AppendInterval(wait)
            .Append(place.DOLocalMove(start, riseTime).OnStart(picture.BeginToMove))
            .Append(place.DoBezier(new Vector3(control, 0), new Vector3(end, 0), Math.Max(0, duration - wait - riseTime),
                new Vector3(start, from.Z), Space.Self)
                .WithEase(Ease.InQuad).OnStart(picture.BeginToMove));

        // The plane is scaled up more on short flights.
        float near = MathF.Sqrt(202) - Vector3.Distance(from, new Vector3(to, 0)) / ZEraseDefine.CELL_SIZE;
        float inAir = Math.Max(0, duration - launchWait), climb = inAir * config.Super_Square_Fly_SCALE_CHANGE_POINT;
        course
            .Insert(launchWait, place.TweenScale(near * near * config.Super_Square_Fly_SCALE_PARAM + config.Super_Square_Fly_MAX_SCALE, climb)
                .WithEase(config.Super_Square_Fly_SCALE_CURVE1))
            .Insert(launchWait + climb,
                place.TweenScale(near * near * config.Super_Square_Fly_SCALE_PARAM2 + config.Super_Square_Fly_END_MIN_SCALE, inAir - climb)
                .WithEase(config.Super_Square_Fly_SCALE_CURVE2))
            .OnUpdate(picture.PointAhead);
        picture.Take(course);
    }

    /// <summary>Moves a plane without a target to a random point nearby.</summary>
    private static void Drift(PlanePicture picture)
    {
        const float reach = 200, seconds = 4;
        var by = new Vector2(EngineRandom.Range(-reach, reach), EngineRandom.Range(-reach, reach));
        picture.Take(picture.Plane.Transform.DOLocalMove(picture.Plane.Transform.LocalPosition.XY() + by, seconds));
    }

    private Vector2 LandingPlace(PlaneFlight flight) => _eraseMap?.GetTopElement(flight.Target) is { } top
        ? top.GetElementMidPos(flight.Target)
        : flight.Target.ToMapPosition();

    /// <summary>Returns an offset that lets the plane land slightly before the center of the target.</summary>
    private static Vector2 LandingOffset(Vector2 back)
    {
        float offset = Config.Square_Drop_Point_Offset;
        if (back.X != 0) return Vector2.Normalize(back) * offset;
        return new Vector2(0, back.Y > 0 ? offset : -offset);
    }

    /// <summary>Returns the control point of the flight's curve. Short flights have a rounder curve.</summary>
    public static Vector2 GetBezierControlPoints(Vector2 start, Vector2 end)
    {
        float distance = Vector2.Distance(start, end);
        if (distance == 0) return start;
        var along = (end - start) / distance;
        float slope = (Config.Square_Plane_Fly_Angle1 - Config.Square_Plane_Fly_Angle2) / (MathF.Sqrt(202) - 1);
        float arc = Math.Clamp(distance / ZEraseDefine.CELL_SIZE * slope + (Config.Square_Plane_Fly_Angle2 - slope), 15, 80);
        return (start + end) / 2 + new Vector2(-along.Y, along.X) * distance * MathF.Tan(float.DegreesToRadians(arc)) / 2;
    }

    /// <summary>
    /// Animates a plane combined with another special piece: both rotate around each other while they fly to the target.
    /// </summary>
    public override IEraseAnim? FlyTarget(ZEraseElement from, ZEraseElement second, string triggerName, ZCoordinate target, float flyTime)
    {
        if (isEmptyAnim) return null;
        if (_eraseMap?.GetElement(target, ZElementLayer.OBJECT, ZCellShape.CENTER) is { name: ZElementName.DISH } dish) target = dish.coordinate;
        if (target == ZCoordinate.Invalid) return null;

        float delay = Seconds(Config.Square_Plane_Launch_Wait2);
        flyTime -= delay;
        var to = target.ToMapPosition();
        FrameAnimWithDuration(CombineSweep, from.coordinate, flyTime, delay, sweep =>
        {
            sweep.PlayAnim(triggerName, from.name, second.name, ZCoordinate.MakeDirection(from.coordinate, second.coordinate), flyTime, null,
                GetRotateTimesByTime(flyTime) / flyTime);
            var place = sweep.Transform;
            Tweens.Sequence().WithLink(sweep.SceneObject)
                .Append(place.DOLocalMove(to, flyTime).WithEase(Ease.InSine))
                .Join(Tweens.Sequence()
                    .Append(place.TweenScale(1.55f, flyTime * 0.4f).WithEase(Ease.OutCubic))
                    .Append(place.TweenScale(1.05f, flyTime * 0.6f).WithEase(Ease.InCubic)));
        }, _ =>
        {
            FxWithDuration("fx_dj_daodan_boom", target, 2);
            PlayAudio("m_cross_2");
            FlashCellGround(target, 0);
        });
        return Anim(Tweens.Sequence());
    }

    public static float GetRotateTimesByTime(float flyTime) =>
        flyTime > Config.Square_Fly_Time_Second_Max ? Config.Square_Fly_Rotate_Count_3
        : flyTime > Config.Square_Fly_Time_First_Max ? Config.Square_Fly_Rotate_Count_2
        : Config.Square_Fly_Rotate_Count_1;
}
