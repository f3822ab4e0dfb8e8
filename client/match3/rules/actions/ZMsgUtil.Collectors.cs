/*
 * Handles hits on elements that work toward a level goal. A handler first returns if the element
 * has the wrong type or state, then changes the element's own level, energy or state, and adds
 * goal counts, removals, follow-up patterns and animations to the response. What is left after the
 * hit decides the rest, so the level is read once the hit is applied. LimitPlanes then keeps the
 * number of planes for a dish, cake or petard within the hits that remain.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// The actions of elements that count for a goal with each hit.
public static partial class ZMsgUtil
{
    /// <summary>
    /// The close pattern is added when this bread is the last one needed, or when the level has no
    /// bread goal. With a need of 10 and 8 collected the difference is 2 and nothing closes; with 9
    /// collected it is 1.
    /// </summary>
    private static void BreadMachine(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseBreadMachineElement machine || !machine.CanGen()) return;

        // True for the last bread that the goal needs.
        if (flow.runtime.goal.GetTargetData(ZLvTarget.BREAD) is not { } goal || goal.need - goal.current < 2)
            resp.Pattern(ZPatternHelper.BreadMachineClose(flow.eraseMap));
        resp.CollectTarget(ZElementName.BREAD).Animate(flow.prefinedAnim.BreadCollect(e));
    }

    private static void BreadMachineClose(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) { }

    /// <summary>
    /// A hit can remove several levels. If it takes the last two, the loop runs twice at level 0:
    /// the first pass counts a plant, the second just plays its animation, because the removal
    /// stands for that plant.
    /// </summary>
    private static void Dish(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseDishElement dish) return;
        int removed = dish.ApplyEraseLevel(msg.EraseLevel);
        LimitPlanes(dish, dish.CurrentLevel);
        for (int i = 0; i < removed; i++)
        {
            // The last plant is counted when the dish is removed.
            if (dish.CurrentLevel > 0 || i < removed - 1) resp.CollectTarget(ZElementName.PLANT);
            resp.Animate(flow.prefinedAnim.DishErase(dish, 0));
        }
        if (dish.CurrentLevel == 0) resp.Erase(e).Animate(flow.prefinedAnim.CommonEraseAnim(e, "fx_iron_gate_1", "", 2, false));
    }

    private static void RainBowCake(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseTowelElement cake) return;
        // OnEraseTowel takes the towels off and returns their colors, so CurrentLevel must be read
        // after it. If the final hit returns three colors, the loop counts two and the third goes
        // to the closing animation.
        var colors = cake.OnEraseTowel(cake.GetTowelIndexList(msg.Color, msg.EraseLevel));
        bool isGone = cake.CurrentLevel == 0;
        LimitPlanes(cake, cake.CurrentLevel);

        // The last towel is counted when the cake is removed.
        foreach (int color in isGone ? colors.SkipLast(1) : colors)
            resp.CollectTarget(ZElementName.TOWEL).Animate(flow.prefinedAnim.RainBowErase(e, color, false));
        if (!isGone) return;

        resp.Erase(e);
        var at = e.coordinate;
        foreach (var cell in new[] { at + ZDirection.TOP, at + ZDirection.RIGHT_TOP, at, at + ZDirection.RIGHT })
            resp.BlockCell(cell, (int)Config.RAINBOW_ERASE_BLOCK);
        resp.Animate(flow.prefinedAnim.RainBowErase(e, colors.LastOrDefault(), true));
    }

    /// <summary>Counts a removed piece of the bomb's color. The last one that is needed triggers the bomb.</summary>
    private static void EnergyBombCollect(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // ElementParam carries the collected piece. The energy check keeps a bomb that has already
        // reached 0 from being triggered again by further pieces of its color.
        if (msg.ElementParam is not { group: ZElementGroup.NORMAL } collected || e is not ZEraseEnergyBombElement bomb
            || bomb.color != collected.color || bomb.Energy < 1)
            return;

        bomb.Energy--;
        flow.prefinedAnim.IncreaseEnergy(e, 0);
        if (bomb.Energy > 0) return;

        bool hasJam = ZPatternHelper.HasJamsInElements(flow.eraseMap, [e]);
        // A vine on top of the bomb goes with it, whatever its kind. Its own handler takes it down
        // by one kind per hit, so a thicker vine would stay behind.
        if (flow.eraseMap.GetElement(e.coordinate, ZElementLayer.Top, ZCellShape.CENTER) is { group: ZElementGroup.CIRRUS } vine)
        {
            EraseFor(vine, resp, Config.Normal_Element_Erase_Seg);
            resp.Animate(flow.prefinedAnim.EraseWithCfg(vine, 0));
        }
        resp.Erase(e).Animate(flow.prefinedAnim.NormalErase(e, 0, false, 1, false));
        SweepCross(e, flow, resp, hasJam, removeView: true);
    }

    private static void MouseHole(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseMouseHoleElement { holeState: ZEraseMouseHoleElement.HoleState.MOUSE } hole) return;
        hole.SetHoleState(ZEraseMouseHoleElement.HoleState.WAIT);
        resp.CollectTarget(ZElementName.MOUSE).Animate(flow.prefinedAnim.MouseHoleUpdate(e)).Animate(flow.prefinedAnim.MouseCollect(e));
    }

    /// <summary>Presses a button. The last button clears the whole board.</summary>
    private static void Petard(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZErasePetardElement petard) return;
        // Color 0 marks a hit without a color and goes to OnSpecialErase. Null means that no
        // button was pressed, and the hit then has no effect.
        var button = msg.Color != 0 ? petard.OnCommonErase((ZEraseElementColor)msg.Color) : petard.OnSpecialErase();
        if (button == null) return;

        int left = petard.GetUnPressedBtnCount();
        if (left > 0)
        {
            LimitPlanes(petard, left);
            resp.CollectTarget(ZElementName.Petard).Animate(flow.prefinedAnim.PetardErase(petard, button));
            return;
        }
        resp.Erase(e).Animate(flow.prefinedAnim.PetardErase(petard, button)).Animate(flow.prefinedAnim.FullScreenEraseByPetard(e, flow))
            .Pattern(ZPatternHelper.PetardEraseFullScreen(flow.eraseMap, ZMapPickUtil.FullScreen(flow.eraseMap), e.coordinate));
    }

    /// <summary>Adds a cookie to the goal. When the goal is reached, all jars break.</summary>
    private static void CookieJar(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseCookieJarElement { IsErase: false } jar) return;
        // The goal is raised directly and not through the response, because the checks below need
        // the count with this cookie. With a need of 10, the tenth cookie makes the difference 0
        // and the jars break.
        flow.runtime.goal.IncreaseTarget(ZLvTarget.COOKIEJAR, 1);
        if (flow.runtime.goal.GetTargetData(ZLvTarget.COOKIEJAR) is not { } goal) return;

        if (goal.need - goal.current < 1)
        {
            // Copied into a list, so that the removals, both patterns and the animation work on
            // the same jars.
            List<ZEraseCookieJarElement> jars =
                [.. flow.eraseMap.GetAllData(ZElementName.COOKIEJAR, e.layer, e.shape).OfType<ZEraseCookieJarElement>()];
            foreach (var other in jars) resp.Erase(other);
            resp.Pattern(ZPatternHelper.CookieJarClose(flow.eraseMap, jars))
                .Pattern(ZPatternHelper.CookieJarGroupErase(flow.eraseMap, jars.ConvertAll(other => other.coordinate)))
                .BlockCell(e.coordinate, (int)Config.COOKIE_GROUP_BREAK_DELAY_FRAME)
                .Animate(flow.prefinedAnim.CookieJarBroken(jar, [.. jars]));
        }
        if (goal.need >= goal.current) resp.Animate(flow.prefinedAnim.CookieJar(jar));
    }

    private static void BalloonBox(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseBalloonBoxElement { IsErase: false } box || (msg.Color != 0 && msg.Color != (int)box.BallColorFlag)) return;
        // If a hit removes two balloons and one is left, both are counted. If none is left, the
        // loop counts one and stops before the second.
        int removed = box.ApplyEraseLevel(msg.EraseLevel);
        for (int i = 0; i < removed; i++)
        {
            // The last balloon is counted when the box is removed.
            if (box.CurrentLevel == 0 && i == removed - 1) break;
            resp.CollectTarget(e.name);
            flow.prefinedAnim.BallonBoxEraseByLevel(box, msg.Color);
        }
        if (box.CurrentLevel > 0) return;
        box.OnEraseEnd();
        resp.Erase(e).Animate(flow.prefinedAnim.BalloonBoxErase(box, msg.Color));
    }

    /// <summary>Collects a bird that has reached a collect point.</summary>
    public static void BirdCollect(ZEraseElement element, ZEraseFlow flow, ZEraseMsgResponse response)
    {
        response.Erase(element).HoldElement(element.coordinate, 0)
            .Animate(IsStillWanted(element, flow) ? flow.prefinedAnim.BirdCollectAnim(element) : flow.prefinedAnim.BirdEraseAnim(element));
    }

    /// <summary>
    /// The penguin is erased in both cases; the goal just selects the animation. Unlike the bird,
    /// whose hold is 0, it holds its cell for PENGUIN_COLLECT_HOLD_DELAY.
    /// </summary>
    public static void PenguinCollect(ZEraseElement element, ZEraseFlow flow, ZEraseMsgResponse response)
    {
        response.Erase(element).HoldElement(element.coordinate, Config.PENGUIN_COLLECT_HOLD_DELAY)
            .Animate(IsStillWanted(element, flow) ? flow.prefinedAnim.PenguinCollectAnim(element) : flow.prefinedAnim.PenguinEraseAnim(element));
    }

    /// <summary>
    /// False if the level has no goal for the element or that goal is already reached.
    /// </summary>
    private static bool IsStillWanted(ZEraseElement element, ZEraseFlow flow) =>
        flow.runtime.goal.HasTarget(ZTargetHelper.GetTarget(element.name), out bool isReached) && !isReached;

    // Lowers the number of planes that may still fly to the element.
    private static void LimitPlanes(ZEraseElement element, int left)
    {
        // The value is only lowered: a stored 3 with 1 hit left becomes 1, while a stored 0 stays
        // 0 with 2 left.
        if (left < element.GetCommonValue(ZEraseElement.CommonIntKey.SQUARE))
            element.SetCommonValue(ZEraseElement.CommonIntKey.SQUARE, left);
    }
}
