/*
 * Handles hits on obstacles that are worn down step by step. LosesLast takes off as many levels as
 * the message says and picks the kind for the rest, while IsLowestKind goes down one kind per hit
 * and does not read EraseLevel. Both add the replacement to the response and return false as long
 * as something is left; on true the handler itself must add the removal and its effects. Both
 * calculate with names, so the kinds of an obstacle must have consecutive values, lowest first.
 */
namespace Cinderhold;

// The actions of obstacles with several levels. Some lose the number of levels that the message defines; others are replaced by the
// next lower kind with each hit.
public static partial class ZMsgUtil
{
    /// <summary>Removes levels. True if none is left; otherwise the obstacle is replaced by the kind for the remaining level.</summary>
    private static bool LosesLast(ZEraseElement e, ZEraseMsg msg, ZEraseMsgResponse resp, ZElementName lowest, int kinds,
        ZEraseMsgResponse.ModifyElement? hook = null)
    {
        e.ApplyEraseLevel(msg.EraseLevel);
        // No replacement is added in this case, so the caller has to erase the element.
        if (e.CurrentLevel == 0) return true;
        // With three kinds, level 3 gives the lowest name plus 2 and level 1 the lowest name
        // itself. A level above the number of kinds also gives the lowest name.
        int step = e.CurrentLevel <= kinds ? e.CurrentLevel - 1 : 0;
        resp.Modify(e, lowest + (uint)step, 0, hook);
        return false;
    }

    /// <summary>True for the lowest kind of an obstacle; otherwise the obstacle is replaced by the next lower kind.</summary>
    private static bool IsLowestKind(ZEraseElement e, ZEraseMsgResponse resp, ZElementName lowest,
        ZEraseMsgResponse.ModifyElement? hook = null)
    {
        // Names below the lowest kind count as lowest too. Without this stop, the subtraction
        // would run on into the names of another element.
        if (e.name <= lowest) return true;
        resp.Modify(e, e.name - 1, 0, hook);
        return false;
    }

    /// <summary>
    /// The block keeps the cell occupied for the given ticks while the erase effect plays. Handlers
    /// that call resp.Erase alone leave the cell without this block.
    /// </summary>
    private static void EraseFor(ZEraseElement e, ZEraseMsgResponse resp, uint blockTicks) =>
        resp.Erase(e).BlockCell(e.coordinate, (int)blockTicks);

    private static void Sand(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (!LosesLast(e, msg, resp, ZElementName.SAND_L1, 3, flow.prefinedAnim.SandLevelDown)) return;
        resp.Erase(e).Animate(flow.prefinedAnim.SandErase(e));
        // Both lists are shared and get the cell once the sand is gone completely. Hits that leave
        // a level return before this point and are not recorded.
        ZPatternHelper.sandEraseElementList.Add(e.coordinate);
        ZPatternHelper.flowPotSandEraseElementList.Add(e.coordinate);
    }

    private static void Stone(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (!LosesLast(e, msg, resp, ZElementName.STONE_L1, 3)) return;
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.EraseWithCfg(e, 0));
    }

    private static void SafeBox(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Read before the hit is applied, because the effect belongs to the kind that was hit and
        // not to the one that follows. SAFEBOX_0 plus 2 gives fx_SafeBox_3.
        var before = e.name;
        if (LosesLast(e, msg, resp, ZElementName.SAFEBOX_0, 5))
        {
            EraseFor(e, resp, Config.Common_Element_Erase_Seg);
            resp.Animate(flow.prefinedAnim.CommonEraseAnim(e, "fx_SafeBox_1", "", 2, false));
            return;
        }
        resp.Animate(flow.prefinedAnim.SafeBoxHit(e, "fx_SafeBox_" + (before - ZElementName.SAFEBOX_0 + 1)));
    }

    private static void Wood(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (!LosesLast(e, msg, resp, ZElementName.WOOD_1, 4)) return;
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.HoldElement(e.coordinate, Config.Common_Element_Hold_Seg).Animate(flow.prefinedAnim.EraseWithCfg(e, 0));
    }

    /// <summary>A hit with another color is ignored. Hits without a color always count.</summary>
    private static void ColorBox(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The box keeps its color as a number in param. The color must be compared before
        // LosesLast is called, since that lowers the level at once.
        int color = ParseInt(e.param);
        if (msg.Color != 0 && msg.Color != color) return;
        if (!LosesLast(e, msg, resp, ZElementName.COLOR_BOX1, 3, flow.prefinedAnim.ModifyColorBox)) return;
        EraseColorBox(e, flow, resp, color, scale: false);
    }

    /// <summary>
    /// Checks no color and goes down one kind per hit, whatever EraseLevel says. The color is
    /// needed just for the name of the final effect.
    /// </summary>
    private static void ColorBoxWithoutColor(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (IsLowestKind(e, resp, ZElementName.COLOR_BOX1, flow.prefinedAnim.ModifyColorBox))
            EraseColorBox(e, flow, resp, ParseInt(e.param), scale: true);
    }

    private static void EraseColorBox(ZEraseElement e, ZEraseFlow flow, ZEraseMsgResponse resp, int color, bool scale)
    {
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.CommonEraseAnim(e, "fx_wood_1_" + ZEraseDefine.GetColorDesc(color), "m_wood", 2, scale));
    }

    private static void MedicalKit(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (!LosesLast(e, msg, resp, ZElementName.MEDICALKIT_1, 2)) return;
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        // The kit flies to the goal when its last level goes; earlier hits merely replace the
        // element.
        resp.Animate(flow.prefinedAnim.EraseWithCfg(e, 0)).Animate(flow.prefinedAnim.MedicalFlyToTarget(e));
    }

    /// <summary>
    /// The follow-up pattern is added with the removal, so a garden that still has a level does not
    /// start it.
    /// </summary>
    private static void Garden(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (LosesLast(e, msg, resp, ZElementName.GARDEN1, 5))
            resp.Erase(e).Animate(flow.prefinedAnim.EraseGarden(e)).Pattern(ZPatternHelper.EraseGarden(e, flow));
    }

    private static void FlowerPot(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (LosesLast(e, msg, resp, ZElementName.FLOWERPOT1, 2))
            resp.Erase(e).Animate(flow.prefinedAnim.NormalErase(e, 0, false, 1, false)).Pattern(ZPatternHelper.EraseFlowerPot(e, flow));
    }

    private static void Cirrus(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        EraseLowestByTable(e, flow, resp, ZElementName.CIRRUS_L1);

    private static void Jelly(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        EraseLowestByTable(e, flow, resp, ZElementName.JELLY_L1);

    private static void Hanoi(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        EraseLowestByTable(e, flow, resp, ZElementName.HANOI_L1);

    /// <summary>
    /// Cirrus, jelly and hanoi differ in their lowest name alone. An obstacle two kinds above the
    /// lowest needs three hits: two replacements and then the removal.
    /// </summary>
    private static void EraseLowestByTable(ZEraseElement e, ZEraseFlow flow, ZEraseMsgResponse resp, ZElementName lowest)
    {
        if (!IsLowestKind(e, resp, lowest)) return;
        EraseFor(e, resp, Config.Normal_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.EraseWithCfg(e, 0));
    }

    private static void Statue(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        EraseLowestToGoal(e, flow, resp, ZElementName.STATUE_1);

    private static void JewelryBox(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        EraseLowestToGoal(e, flow, resp, ZElementName.JEWELRY_BOX1);

    /// <summary>
    /// Differs from EraseLowestByTable in the block time and in the animation, which sends the
    /// element to the goal.
    /// </summary>
    private static void EraseLowestToGoal(ZEraseElement e, ZEraseFlow flow, ZEraseMsgResponse resp, ZElementName lowest)
    {
        if (!IsLowestKind(e, resp, lowest)) return;
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.FlyTargetAndEraseWithFx(e, 0.2f));
    }

    /// <summary>The lowest kind of shell is never removed.</summary>
    private static void Shell(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Here false is the case that acts: the shell was replaced, and its cell stays blocked for
        // a minimum time. A hit on SHELL1 adds nothing to the response.
        if (!IsLowestKind(e, resp, ZElementName.SHELL1)) resp.BlockCell(e.coordinate, (int)Config.SHELL_ERASE_MIN_BLOCK_SEG);
    }

    private static void SpreadSandJar(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (!IsLowestKind(e, resp, ZElementName.SPREAD_SAND_JAR1, flow.prefinedAnim.ModifySpreadSandJar)) return;
        // The list goes to the pattern helper first and to the animation afterwards. The calls in
        // the chain run from left to right, so swapping them would hand the animation a list that
        // is still empty.
        var cells = new System.Collections.Generic.List<ZCoordinate>();
        resp.Erase(e).Animate(flow.prefinedAnim.CommonEraseAnim(e, "FX_jam_bag1", "m_gift_box", 2, true))
            .Pattern(ZPatternHelper.EraseSpreadSandJar(flow.eraseMap, e.coordinate, cells))
            .Animate(flow.prefinedAnim.SpreadSandJarErase(e, cells));
    }

    private static void JamBag(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (!IsLowestKind(e, resp, ZElementName.JAM_BAG1)) return;
        resp.Erase(e).Animate(flow.prefinedAnim.EraseWithCfg(e, 0));
        // The bag passes hasJam as true without looking at the map, whereas the energy bomb first
        // checks for jam at its own place.
        SweepCross(e, flow, resp, hasJam: true, removeView: false);
    }
}
