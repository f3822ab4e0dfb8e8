/*
 * Handles hits on elements that produce other elements. A generator first uses up its levels or
 * collects energy; the hit that completes this picks the cells or adds a pattern for the new
 * elements. Separate handlers show the flight of universal and nest elements and put them in place
 * at the landing cell. Flights and blocks are counted in ticks, but Gen and Modify take their
 * delay in seconds, hence the factor Time.FixedDeltaTime. While the player skips the bonus,
 * FlightTicks gives 0 and the new elements come without delay.
 */
using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// The actions of elements that create other elements.
public static partial class ZMsgUtil
{
    /// <summary>Sends a collectable to a free cell. Without such a cell the generator itself turns into the collectable.</summary>
    private static void CollectionGen(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The next lower kind is found by subtracting 1 from the name, so the kinds of a generator
        // must have consecutive values. The switch below therefore needs the GEN1 names alone.
        if (e.cfg.Level > 1)
        {
            resp.Modify(e, e.name - 1);
            return;
        }

        var piece = e.name switch
        {
            ZElementName.COLLECTION1_GEN1 => ZElementName.COLLECTION1,
            ZElementName.COLLECTION2_GEN1 => ZElementName.COLLECTION2,
            ZElementName.COLLECTION3_GEN1 => ZElementName.COLLECTION3,
            _ => ZElementName.NULL,
        };
        var target = ZMapPickUtil.CollectionGen(flow.eraseMap, e.coordinate, resp.GetUnstableCoodinats());
        if (target == ZCoordinate.Invalid)
        {
            resp.Modify(e, piece);
            return;
        }

        // The flight takes 40 to 60 ticks, or 0 while the bonus is skipped. For the delay below,
        // 60 gives 52 ticks. The cast to int matters for 0: unsigned, 0 - 8 would wrap to a huge
        // delay, but as int it is -8 and becomes 0.
        uint flight = FlightTicks(flow, e.coordinate, target, Config.Collection_Fly_Seg, 40, 60);
        EraseFor(e, resp, Config.Collection_Min_Block_Seg);
        resp.Animate(flow.prefinedAnim.CollectionGen(e, target, piece, flight));

        // The element appears eight ticks before the flight ends.
        float appears = Time.FixedDeltaTime * Math.Max(0, (int)flight - 8);
        if (flow.eraseMap.GetElement(target, ZElementLayer.OBJECT, ZCellShape.CENTER) is not { } replaced)
        {
            resp.Gen(target, piece, appears);
            return;
        }
        // An occupied cell keeps its piece until the collectable replaces it. The block lasts
        // longer than the flight, so the cell is still blocked when the change happens.
        resp.Modify(replaced, piece, appears, flow.prefinedAnim.ModifyDirectly)
            .BlockCell(replaced.coordinate, (int)(flight > 0 ? flight + Config.GiftBox_Delay : 0));
    }

    private static void GiftBox(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseGiftBoxElement { IsErase: false } box) return;
        box.ApplyEraseLevel(msg.EraseLevel);
        if (box.CurrentLevel > 0)
        {
            flow.prefinedAnim.GiftBoxEraseByLevel(box);
            return;
        }
        // The content is drawn on the last level only, so hits that leave a level do not take a
        // drop from the creator.
        var content = flow.eraseMap.creator.GiftBoxDrop(flow.eraseMap);
        resp.Erase(e).Pattern(ZPatternHelper.GiftBoxGen(flow, resp, e, 1, content, flow.eraseMap))
            .Animate(flow.prefinedAnim.GiftBoxErase(e));
    }

    /// <summary>Fills the machine. When it is full, it sends bubbles to some pieces.</summary>
    private static void BubbleMachine(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // LEVEL counts down to 1 and then starts again. With a configured level of 3, two hits
        // lower it to 2 and 1, and the third resets it to 3 and sends the bubbles. The machine
        // itself is not erased.
        int level = e.GetCommonValue(ZEraseElement.CommonIntKey.LEVEL);
        if (level > 1)
        {
            e.SetCommonValue(ZEraseElement.CommonIntKey.LEVEL, level - 1);
            flow.prefinedAnim.BubbleMachineErase(e, null, 0);
            return;
        }

        // Reset before the cells are chosen, so the machine starts over even if there is no cell
        // for a bubble.
        e.SetCommonValue(ZEraseElement.CommonIntKey.LEVEL, e.cfg.Level);
        var cells = flow.runtime.GetAndFinishIntroCell() ?? ZMapPickUtil.GenBubble(flow.eraseMap);
        if (cells.Length == 0) return;

        // The distance to the first cell sets the time for all bubbles, so they arrive together.
        // At 10 ticks for a cell, a distance of three cells would give 30, raised to the minimum
        // of 40.
        uint flight = FlightTicks(flow, e.coordinate, cells[0], Config.Bubble_Fly_Seg, 40, 70);
        flow.prefinedAnim.BubbleMachineErase(e,
            [.. cells.Select(cell => flow.eraseMap.GetElement(cell, ZElementLayer.OBJECT, ZCellShape.CENTER))], flight);
        foreach (var cell in cells) resp.Gen(cell, ZElementName.BUBBLE, flight * Time.FixedDeltaTime, CanGenerateBubble);
    }

    private static bool CanGenerateBubble(ZEraseMap map, ZCoordinate co) =>
        map.GetElement(co, ZElementLayer.OBJECT, ZCellShape.CENTER) != null && ZMapPickUtil.IsUncovered(map, co);

    private static void UniversalGen(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseUniversalGenElement generator || !generator.CanGen()) return;
        if (generator.OnCollectEnergy(msg.EraseLevel))
        {
            generator.OnTrigger();
            // The need is 0 if the level has no goal for the generated element.
            int need = flow.runtime.goal.GetTargetData(ZTargetHelper.GetTarget(generator.GenElementName))?.need ?? 0;
            resp.Pattern(ZPatternHelper.UniversalGen(flow, resp, generator, generator.GenNum, generator.GenElementName, flow.eraseMap, need))
                .Animate(flow.prefinedAnim.PlayUniversalAnim(e));
        }
        // Also reached by the hit that triggers the generator, so its energy is shown as well.
        resp.Animate(flow.prefinedAnim.PlayUniversalEnergyCollectAnim(e));
    }

    private static void UniversalGenClose(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Animate(flow.prefinedAnim.PlayUniversalCloseAnim(e));

    private static void UniversalFlyToTarget(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Animate(flow.prefinedAnim.UniversalFlyToTargetAnim(msg.ElementParam!, e, msg.GenElementName, ParseInt(msg.ExtraMsg)));

    /// <summary>Replaces the placeholder by the new element when it arrives.</summary>
    private static void UniversalGenCreateElement(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The animation is played if ExtraMsg is empty or "1"; any other text turns it off.
        bool play = string.IsNullOrEmpty(msg.ExtraMsg) || msg.ExtraMsg == "1";
        // The first callback shows the change itself and returns null. The second one gets the new
        // element and locks it against matches for Universal_Element_Hold_Seg.
        resp.BlockCell(e.coordinate, 0).Modify(e, msg.GenElementName, 0, (old, element, _) =>
        {
            flow.prefinedAnim.UniversalTurnElement(old, element, play);
            return null;
        }, element => resp.LockMatchElement(element, Config.Universal_Element_Hold_Seg));
        if (msg.ElementParam != null) flow.prefinedAnim.ReleaseElementView(msg.ElementParam, true);
    }

    private static void BirdsNest(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseBirdsNestElement { IsErase: false } nest) return;
        nest.ApplyEraseLevel(msg.EraseLevel);
        if (nest.CurrentLevel > 0)
        {
            flow.prefinedAnim.BirdsNestEraseByLevel(nest);
            return;
        }
        resp.Erase(e).Pattern(ZPatternHelper.BirdsNestGen(e, 3, ZElementName.COLLECTION1, flow.eraseMap, null, out _, out _, out _, out _, out _, out _))
            .Animate(flow.prefinedAnim.BirdsNestErase(nest));
        // The cells stay reserved until the birds have landed, so that other nests choose different ones.
        flow.After(Config.BirdsNest_Element_Fly_Time_Seg + Config.BirdsNest_Preotect_Seg, ZPatternHelper.birdGenCoList.Clear);
    }

    private static void BirdsNestFlyToTarget(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Animate(flow.prefinedAnim.BirdsNestFlyToTargetAnim(msg.ElementParam!, e.coordinate, msg.GenElementName));

    /// <summary>
    /// The name must be checked inside the callback, since that is where the element being replaced
    /// is known. The goal is raised directly because the old bird is replaced here and not erased
    /// through the response.
    /// </summary>
    private static void BirdsNestGenCreateElement(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.BlockCell(e.coordinate, 0).Modify(e, msg.GenElementName, 0, (replaced, bird, delay) =>
        {
            // Two nests may throw a bird onto the same cell. The bird that lies there counts as collected.
            if (replaced.name == ZElementName.COLLECTION1) flow.runtime.goal.IncreaseTarget(ZLvTarget.COLLECTION, 1);
            return flow.prefinedAnim.BirdTurnElement(replaced, bird, delay);
        }).HoldElement(e.coordinate, Config.BirdsNest_Element_Hold_Seg);

    // Returns the duration of a flight, or 0 while the player skips the bonus.
    private static uint FlightTicks(ZEraseFlow flow, ZCoordinate from, ZCoordinate to, uint ticksForACell, uint least, uint most) =>
        flow.prefinedAnim.isEmptyAnim
            ? 0
            : Math.Clamp((uint)MathF.Ceiling(ZCoordinate.GetDistance(from, to) / ZEraseDefine.CELL_SIZE * ticksForACell), least, most);
}
