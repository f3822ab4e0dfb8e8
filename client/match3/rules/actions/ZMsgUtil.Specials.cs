/*
 * Lines and bombs pick the cells they reach, then write a pattern that hits these cells and an
 * animation that shows the same extent. A color eraser works in two steps: the trigger queues a
 * delayed pattern, and ColorEraseDelay unpacks the settings from the text of its message and
 * starts the run. A plane clears the cells around its start, chooses a landing cell and sends a
 * second hit that arrives with the flight time. The sweep methods at the end are the common way to
 * clear a row or column, and the match bomb uses them too.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

// The actions of special pieces that clear an area. Swaps call four of them directly.
public static partial class ZMsgUtil
{
    /// <summary>
    /// Marks a message that comes from a color eraser. For bombs the text goes on with an
    /// underscore and a group number, so "SquareColor_12" stands for group 12; planes only look for
    /// the marker.
    /// </summary>
    private const string TriggeredByColor = "SquareColor";

    internal static void Line_H(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The cell stays blocked for the minimum time plus the wait. The versions carried by a
        // plane block for the minimum only, and they erase nothing themselves.
        resp.Erase(e).BlockCell(e.coordinate, (int)(Config.LINE_ERASE_MIN_BLOCK_SEG + Config.LINE_ERASE_WAIT_SEG));
        SweepRow(e, flow, resp, msg.HasJam);
        resp.AddScore("eraseStripe");
    }

    internal static void Line_V(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        resp.Erase(e).BlockCell(e.coordinate, (int)(Config.LINE_ERASE_MIN_BLOCK_SEG + Config.LINE_ERASE_WAIT_SEG));
        SweepColumn(e, flow, resp, msg.HasJam);
        resp.AddScore("eraseStripe");
    }

    // The following actions trigger a line or a bomb that a plane has carried to the cell. The element in the cell only defines the
    // position.

    private static void SquareLineH(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        resp.BlockCell(e.coordinate, (int)Config.LINE_ERASE_MIN_BLOCK_SEG);
        SweepRow(e, flow, resp, msg.HasJam);
        resp.AddScore("eraseStripe");
    }

    private static void SquareLineV(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        resp.BlockCell(e.coordinate, (int)Config.LINE_ERASE_MIN_BLOCK_SEG);
        SweepColumn(e, flow, resp, msg.HasJam);
        resp.AddScore("eraseStripe");
    }

    private static void SquareBomb(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Unlike Bomb, this neither checks the type nor erases the element, because the cell may
        // hold anything when the plane arrives.
        var area = ZMapPickUtil.Bomb(flow.eraseMap, e.coordinate, false);
        resp.BlockCell(e.coordinate, (int)Config.BOMB_ERASE_MIN_BLOCK_SEG)
            .Animate(flow.prefinedAnim.BombErase(e, area, "Fx_baozha"))
            .Pattern(ZPatternHelper.EraseBomb(flow.eraseMap, e.coordinate, area, msg.HasJam, 0))
            .AddScore("eraseBomb");
    }

    internal static void Bomb(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseBombElement bomb) return;

        // A bomb that was created by a color eraser is only triggered by this eraser.
        bool byColor = msg.ExtraMsg?.Contains(TriggeredByColor) == true;
        if (!byColor && bomb.IsCreateByColor) return;
        // The number after the underscore becomes the group of the blast. Ordinary bombs pass 0
        // instead.
        uint groupId = byColor ? ParseTicks(msg.ExtraMsg!.Split('_')[1]) : 0;

        var area = ZMapPickUtil.Bomb(flow.eraseMap, e.coordinate, false);
        resp.Erase(e).BlockCell(e.coordinate, (int)Config.BOMB_ERASE_MIN_BLOCK_SEG)
            .Animate(flow.prefinedAnim.BombErase(e, area, "Fx_baozha"))
            .Pattern(ZPatternHelper.EraseBomb(flow.eraseMap, e.coordinate, area, msg.HasJam, groupId))
            .AddScore("eraseBomb");
    }

    /// <summary>Starts a color eraser that was tapped or hit. Each eraser starts only once.</summary>
    private static void ColorEraseTrigger(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The check and OnTrigger belong together: the eraser is marked before the delayed pattern
        // is queued, so a second hit during the delay is turned away here.
        if (e is not ZEraseColorEraseElement eraser || !eraser.CheckCanTrigger()) return;
        eraser.OnTrigger();
        // The cell is blocked for exactly the delay of the pattern, which keeps it occupied until
        // the rays start.
        resp.Pattern(ZPatternHelper.EraseColorDelay(e, e, e.coordinate, Config.MAGIC_ERASE_RAY_DELAY, null,
                ZEraseDefine.MSG_SAME_COLOR_ERASE, 0, Config.MagicTriggerDelayBaseElement, Config.MagicTriggerDelayBaseElementToMagic))
            .BlockCell(e.coordinate, (int)Config.MAGIC_ERASE_RAY_DELAY);
    }

    private static void ColorEraseDelay(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The text has five fields in a fixed order: turn message, trigger message, interval,
        // trigger delay and erase delay. "empty|X|3|10|20" gives no turn message, trigger message
        // X, and 3, 10 and 20 ticks. A missing field or a missing ElementParam throws.
        string[] extra = msg.ExtraMsg!.Split('|');
        var target = msg.ElementParam!;
        // A target without a color, such as an eraser that was started by itself, leaves the
        // choice of color to GetMagicMaxColor.
        ColorEraseRun.Start(flow, new ColorEraseOrder
        {
            Magic = e,
            Target = target,
            TargetCo = msg.CoordinateParam,
            Color = target.color != 0 ? target.color : ZMapPickUtil.GetMagicMaxColor(flow.eraseMap),
            TurnMsg = extra[0] == "empty" ? null : extra[0],
            TriggerMsg = extra[1],
            TriggerInterval = ParseTicks(extra[2]),
            TriggerDelay = ParseTicks(extra[3]),
            MagicEraseDelay = ParseTicks(extra[4]),
        });
    }

    internal static void SquareErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        var map = flow.eraseMap;
        IReadOnlyList<ZEraseMsg>? takeOff;
        List<ZCoordinate> area;
        if (msg.ExtraMsg?.Contains(TriggeredByColor) == true)
        {
            // Many planes take off together here, so each one hits only its own cell.
            area = [e.coordinate];
            var own = ZPatternHelper.CreateEraseMsg(ZEraseDefine.MSG_SQUARE_ERASE, [e.coordinate], Config.Square_Erase_Delay, 0, "", null);
            own.Center = e.coordinate;
            // A group of its own keeps this hit apart from those of the other planes, since
            // elements ignore groups they have already handled.
            own.GroupID = ZPatternHelper.GetUniqueId();
            takeOff = [own];
        }
        else
        {
            takeOff = ZPatternHelper.EraseSquare(map, e, out area, Config.Square_Erase_Delay, null);
        }
        var jam = ZPatternHelper.CreateJamArea(map, e.coordinate, 0, area, msg.HasJam, [e.coordinate]);

        // The first candidate wins. An empty list gives Invalid, which stands for a flight without
        // a target from here on.
        var landing = ZMapPickUtil.GetRocketTarget(flow.runtime, map, ZEraseDefine.SquareBase).FirstOrDefault(ZCoordinate.Invalid);
        bool hasTarget = landing != ZCoordinate.Invalid;
        // The cells around the start are noted only if something is hit there and the plane has a
        // target. They are valid for this tick segment only: the next line schedules the clearing
        // on each call, even when nothing was added.
        if (takeOff != null && hasTarget) flow.spadeTarget.AddRange(area.Distinct());
        flow.timeline.InsertNextTickSegment(flow, flow.spadeTarget.Clear);

        // The time is also computed without a target, because the takeoff and the RocketTarget
        // call below need a value in both cases.
        uint flight = ZMapPickUtil.CalculateSquareFlyTime(landing, e.coordinate, false);
        resp.Erase(e).Animate(flow.prefinedAnim.SmallCrossErase(e));
        PlaneFlight.TakeOff(flow, e, landing, flight, -1, resp);
        resp.Animate(flow.prefinedAnim.NoEffectErase(e, hasTarget))
            .RocketTarget(landing, flight).Pattern(takeOff).Pattern(jam).AddScore("eraseSquare");
        // Without a target the plane still takes off and clears the cells around it, but there is
        // no landing hit, no block and no jam to carry.
        if (!hasTarget) return;

        // The hit on the landing cell is delayed by the flight time, so it arrives together with
        // the plane.
        resp.Pattern(ZPatternHelper.EraseSquareSquare_SingleCell(map, landing, flight));
        // An object at the landing cell may cover several cells, and each of them is blocked until
        // the plane arrives; an object of four cells gets four blocks. Without an object, only the
        // landing cell is blocked.
        foreach (var co in map.GetElement(landing, ZElementLayer.OBJECT, ZCellShape.CENTER)?.GetCoordinates() ?? [landing])
            resp.BlockCell(co, (int)flight);
        // The plane carries jam along if the message had it or if the starting cell has it, and
        // lays it down when it lands.
        if (msg.HasJam || map.GetCell(e.coordinate) is { hasJam: true })
            resp.Pattern(ZPatternHelper.CreateEraseMsg(ZEraseDefine.MSG_CREATE_JAM, [landing], flight, 0, "", null));
    }

    private static void SweepRow(ZEraseElement e, ZEraseFlow flow, ZEraseMsgResponse resp, bool hasJam, bool ignoreCenter = false,
        int color = -1, bool removeView = true, string fxName = "")
    {
        // The pattern has to be built first, because EraseH supplies the two ends that the
        // animation needs. ignoreCenter only affects the hits, not the animation.
        resp.Pattern(ZPatternHelper.EraseH(flow.eraseMap, e.coordinate, out var leftEnd, out var rightEnd, hasJam, ignoreCenter, isBooster: false))
            .Animate(flow.prefinedAnim.LineHErase(e, leftEnd, rightEnd, color, removeView, true, fxName));
    }

    private static void SweepColumn(ZEraseElement e, ZEraseFlow flow, ZEraseMsgResponse resp, bool hasJam, bool ignoreCenter = false,
        int color = -1, bool removeView = true, string fxName = "")
    {
        // The same order applies to the column: EraseV finds the upper and lower end before the
        // animation is made.
        resp.Pattern(ZPatternHelper.EraseV(flow.eraseMap, e.coordinate, out var upEnd, out var downEnd, hasJam, ignoreCenter, isBooster: false))
            .Animate(flow.prefinedAnim.LineVErase(e, upEnd, downEnd, color, removeView, true, fxName));
    }

    /// <summary>Clears the row and the column. Only the row includes the center, so that it is hit once.</summary>
    private static void SweepCross(ZEraseElement e, ZEraseFlow flow, ZEraseMsgResponse resp, bool hasJam, bool removeView)
    {
        // The two values for ignoreCenter depend on each other. If both were false the center
        // would be hit twice, and if both were true it would be missed.
        SweepRow(e, flow, resp, hasJam, false, e.color, removeView, ZEraseDefine.fx_dj_daodan_b);
        SweepColumn(e, flow, resp, hasJam, true, e.color, removeView, ZEraseDefine.fx_dj_daodan_b);
    }
}
