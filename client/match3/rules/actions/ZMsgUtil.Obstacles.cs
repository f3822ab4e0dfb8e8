/*
 * Obstacles with one level are erased by the hit, together with an animation and for some kinds a
 * score. Obstacles with several levels first apply EraseLevel from the message; while levels
 * remain they only play a step animation, and the response receives the removal once the level is
 * used up. Earth also passes its removal on to neighbors of the same group through a pattern. The
 * sand handlers at the end use the hit element only as a position, ask GroundOf what lies there,
 * and leave the replacement of existing ground to CoverGround.
 */
namespace Cinderhold;

// The actions of obstacles that are removed by one hit, and of those that lose levels without changing their kind.
public static partial class ZMsgUtil
{
    private static void Spread_Sand(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Erase(e).Animate(flow.prefinedAnim.SpreadSandErase(e));

    private static void Tire(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        EraseFor(e, resp, Config.Normal_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.EraseWithCfg(e, 0));
    }

    /// <summary>
    /// Breaking the ice does not free the piece below at once: the element in the cell is also held
    /// for Common_Element_Hold_Seg.
    /// </summary>
    private static void Ice(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        // The piece under the ice ignores the group of this message, so that the same blast does not remove both.
        resp.HoldElement(e.coordinate, Config.Common_Element_Hold_Seg).HandleMsg(e.coordinate, msg.GroupID)
            .Animate(flow.prefinedAnim.EraseWithCfg(e, 0));
    }

    private static void Bulb(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.EraseWithCfg(e, 0));
    }

    /// <summary>
    /// Diamonds are blocked for a minimum time of their own and add no score here.
    /// </summary>
    private static void Diamond(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Erase(e).Animate(flow.prefinedAnim.NormalErase(e, 0, false, 1, false))
            .BlockCell(e.coordinate, (int)Config.DIAMOND_ERASE_MIN_BLOCK_SEG);

    private static void Balloon(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.EraseWithCfg(e, 0)).AddScore("normal");
    }

    /// <summary>
    /// Balls share the balloon's handler, so a change to its timing, animation or score also
    /// changes balls.
    /// </summary>
    private static void Ball(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) => Balloon(e, msg, flow, resp);

    /// <summary>
    /// The bonus mode only changes the animation; the score entry is the same in both modes.
    /// </summary>
    private static void Coin(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.CoinErase(e, flow.isInBonusMode)).AddScore("normal");
    }

    private static void Tomato(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        EraseFor(e, resp, Config.Common_Element_Erase_Seg);
        resp.Animate(flow.prefinedAnim.TomatoErase(e, flow.isInBonusMode)).AddScore("normal");
    }

    private static void Bubble(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Erase(e).Animate(flow.prefinedAnim.EraseWithCfg(e, 0));

    private static void OilDrum(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The area is picked once and given to both the animation and the pattern, so the blast
        // that is shown matches the cells that are hit.
        var area = ZMapPickUtil.OilDrumBomb(flow.eraseMap, e.coordinate, false);
        EraseFor(e, resp, Config.BOMB_ERASE_MIN_BLOCK_SEG);
        resp.Animate(flow.prefinedAnim.BombErase(e, area, "FX_oildrum_bomb")).Pattern(ZPatternHelper.EraseOilDrum(e.coordinate, area));
    }

    private static void HostageCage(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseHostageCageElement) return;
        // A cage at level 3 that is hit with EraseLevel 1 still has levels left, so it plays the
        // step animation and the response stays empty. AbsoluteErase sets EraseLevel to the
        // current level to get past this in one call.
        e.ApplyEraseLevel(msg.EraseLevel);
        if (e.CurrentLevel > 0)
        {
            flow.prefinedAnim.HostageCageEraseAnim(e);
            return;
        }
        EraseFor(e, resp, (uint)Config.HOSTAGE_ELEMENT_HOLD_SEG);
        resp.Animate(flow.prefinedAnim.HostageCageFinalEraseAnim(e));
    }

    private static void Punkah(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // An element that is already marked as erased is skipped, so a second message cannot
        // remove it again or play its final animation twice.
        if (e is not ZErasePunkahElement { IsErase: false } punkah) return;
        e.ApplyEraseLevel(msg.EraseLevel);
        if (e.CurrentLevel > 0) flow.prefinedAnim.PunKahEraseByLevel(punkah);
        else resp.Erase(e).Animate(flow.prefinedAnim.PunkahErase(punkah));
    }

    /// <summary>A tin ignores hits with a color.</summary>
    private static void Tin(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The IsErase test makes a tin react once, even if several colorless hits arrive.
        if (e is ZEraseTinElement { IsErase: false } tin && msg.Color == 0) resp.Erase(e).Animate(flow.prefinedAnim.TinErase(tin));
    }

    private static void Jar(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Works like the punkah: step animation while levels remain, removal at the end, nothing
        // for a jar that is already erased.
        if (e is not ZEraseJarElement { IsErase: false } jar) return;
        e.ApplyEraseLevel(msg.EraseLevel);
        if (e.CurrentLevel > 0) flow.prefinedAnim.JarEraseByLevel(jar);
        else resp.Erase(e).Animate(flow.prefinedAnim.JarErase(jar));
    }

    private static void Zombie(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseZombieBaseElement zombie) return;
        // A return value of 0 from ApplyEraseLevel leads to the step animation even if
        // CurrentLevel is 0, so a hit that applied no level never erases the zombie.
        if (e.ApplyEraseLevel(msg.EraseLevel) == 0 || e.CurrentLevel > 0) flow.prefinedAnim.ZombieEraseByLevel(zombie);
        else resp.Erase(e).Animate(flow.prefinedAnim.ZombieErase(zombie));
    }

    private static void ZombieStrong(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The strong zombie follows the same rule as the plain one, but a hit with a color does
        // nothing to it, not even an animation.
        if (e is not ZEraseZombieStrongElement zombie || msg.Color != 0) return;
        if (e.ApplyEraseLevel(msg.EraseLevel) == 0 || e.CurrentLevel > 0) flow.prefinedAnim.ZombieStrongEraseByLevel(zombie);
        else resp.Erase(e).Animate(flow.prefinedAnim.ZombieStrongErase(zombie));
    }

    private static void Earth(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The level only matters on this direct path. EarthErase skips it, and both paths meet in
        // BreakEarth.
        if (e is not ZEraseEarthElement { IsErase: false } earth) return;
        e.ApplyEraseLevel(msg.EraseLevel);
        if (e.CurrentLevel > 0) flow.prefinedAnim.EarthEraseByLevel(earth);
        else BreakEarth(earth, flow, resp);
    }

    /// <summary>Removes an earth block when a neighbor of the same group is removed, whatever its level.</summary>
    private static void EarthErase(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // ElementParam must be the earth block that was just removed; without it, or with another
        // group, nothing happens. The IsErase test stops the spread at blocks that are already
        // gone, which matters because BreakEarth sends a new pattern each time.
        if (e is ZEraseEarthElement { IsErase: false } earth && msg.ElementParam is ZEraseEarthElement broken
            && earth.EarthGroup == broken.EarthGroup)
            BreakEarth(earth, flow, resp);
    }

    /// <summary>
    /// The pattern is what carries the removal from block to block, so both ways of breaking earth
    /// have to go through here.
    /// </summary>
    private static void BreakEarth(ZEraseEarthElement e, ZEraseFlow flow, ZEraseMsgResponse resp) =>
        resp.Erase(e).Animate(flow.prefinedAnim.EarthErase(e)).Pattern(ZPatternHelper.EarthErase(e));

    private static void Saw(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        if (e is not ZEraseChainsawElement saw) return;
        e.ApplyEraseLevel(msg.EraseLevel);
        // The saw keeps its own count besides the general level. EraseOnce is called once for a
        // hit whatever its EraseLevel, and curLv decides below whether the saw remains.
        saw.EraseOnce();
        if (saw.curLv > 0)
        {
            flow.prefinedAnim.ChainsawBoxEraseByLevel(saw);
            return;
        }
        // The difference shows how many saws the goal still needs: with need 5 and current 4 it is
        // 1 and this is not the last one, while 5 and 5 give 0 and play the last animation.
        if (flow.runtime.goal.GetTargetData(ZLvTarget.CHAINSAWBOX) is { } goal)
            resp.Erase(e).Animate(flow.prefinedAnim.ChainsawBoxErase(saw, isLastOne: goal.need - goal.current < 1));
    }

    // The actions of cells onto which sand spreads.

    private static void GenSpreadSand(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Spread sand only fills cells without ground and never replaces what is there, unlike the
        // two handlers below.
        if (GroundOf(e, flow) == null)
            resp.Gen(e.coordinate, ZElementName.SPREAD_SAND, 0, null, flow.prefinedAnim.GenSpreadSand);
    }

    private static void GenGardenSand(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Existing ground is modified in place, because a second element in the ground layer of
        // the same cell is not wanted. Only a bare cell gets a new element, with its own
        // animation.
        if (GroundOf(e, flow) is { } ground) CoverGround(ground, ZElementName.SAND_L2, flow, resp);
        else resp.Gen(e.coordinate, ZElementName.SAND_L2, 0.3f).Animate(flow.prefinedAnim.GardenGenSpreadSand(e, 0));
    }

    private static void GenFlowerPotSand(ZEraseElement e, ZEraseMsg msg, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // Follows the same split as GenGardenSand, but the new sand brings its animation along in
        // the Gen call.
        if (GroundOf(e, flow) is { } ground) CoverGround(ground, ZElementName.FLOWER_POT_SAND, flow, resp);
        else resp.Gen(e.coordinate, ZElementName.FLOWER_POT_SAND, 0, null, flow.prefinedAnim.FlowerPotGenSpreadSand);
    }

    /// <summary>Replaces the ground by new sand. Sand that counts for another goal is collected, since the player can no longer
    /// clear it and the level could not be won.</summary>
    private static void CoverGround(ZEraseElement ground, ZElementName sand, ZEraseFlow flow, ZEraseMsgResponse resp)
    {
        // The ground is replaced in every case. The rest of the method only settles the goal of
        // the old ground, and ends early if that was no sand or counts for the same target as the
        // new sand.
        resp.Modify(ground, sand);
        if (ground.group is not (ZElementGroup.SAND or ZElementGroup.SPREAD_SAND)
            || ZTargetHelper.GetTarget(ground.name) == ZTargetHelper.GetTarget(sand)) return;

        // The old name is used, since the covered sand is what the player gets credit for. The
        // coordinate then goes into the shared list for the covered kind, not the new one: flower
        // pot sand adds to sandEraseElementList, and other sand adds to
        // flowPotSandEraseElementList.
        resp.CollectTarget(ground.name);
        flow.prefinedAnim.NormalModifyCollect(ground);
        (sand == ZElementName.FLOWER_POT_SAND ? ZPatternHelper.sandEraseElementList : ZPatternHelper.flowPotSandEraseElementList)
            .Add(ground.coordinate);
    }
}
