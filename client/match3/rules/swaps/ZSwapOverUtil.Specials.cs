/*
 * Carries out the swaps of two special pieces, which DoSwap reaches through the action map.
 * LineCross, LineBomb, SuperBomb and FullScreen erase both pieces and add one common blast that
 * starts from the cell of "from". The swaps of a plane with a line or a bomb only choose a message
 * and a score, and SquareCombo does their work; SuperSquare handles two planes. In both plane
 * methods the targets are picked first, and then the flight, the jam and the effect at each target
 * are timed from the same number of ticks.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Swaps of two special pieces. They have a common blast, or planes carry the effect to other cells.
public static partial class ZSwapOverUtil
{
    /// <summary>
    /// The calls in the chain run from left to right, so EraseH and EraseV have set the four ends
    /// before the animation reads them. Moving the animation forward would break this.
    /// </summary>
    private static void LineCross(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var map = bundle.eraseMap;
        bool hasJam = ZPatternHelper.HasJamsInElements(map, [from, to]);
        rsp.SwapIrreversible().SpecialSwap().Pattern(patterns).Erase(to).Erase(from)
            .Pattern(ZPatternHelper.EraseH(map, from.coordinate, out var leftEnd, out var rightEnd, hasJam, ignoreCenter: false, isBooster: false))
            // The column skips the center, since the row already hits it.
            .Pattern(ZPatternHelper.EraseV(map, from.coordinate, out var upEnd, out var downEnd, hasJam, ignoreCenter: true, isBooster: false))
            .Animate(bundle.prefinedAnim.LineCross(from, to, leftEnd, rightEnd, upEnd, downEnd))
            .AddScore("stripeStripe");
    }

    /// <summary>
    /// The cells that EraseThreeLine reports also give the edges for the animation, so the erase
    /// pattern has to be made first. Jam has a pattern of its own here, so there is no hasJam flag
    /// as in the other blasts.
    /// </summary>
    private static void LineBomb(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var map = bundle.eraseMap;
        rsp.SwapIrreversible().SpecialSwap().Pattern(patterns).Erase(to).Erase(from)
            .Pattern(ZPatternHelper.EraseThreeLine(map, from.coordinate, out var cells))
            .Pattern(ZPatternHelper.CreateJamThreeLine(map, from.coordinate))
            .Animate(bundle.prefinedAnim.ThreeLineErase(from, to, ZMapPickUtil.GetThreeLineEdges(map, cells, from.coordinate), ZEraseDefine.LineBomb))
            .AddScore("stripeBomb");
    }

    private static void SuperBomb(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var map = bundle.eraseMap;
        // The cells are chosen once and given to both the animation and the erase pattern, so that
        // what is drawn and what is hit cover the same area.
        var cells = ZMapPickUtil.SuperBomb(map, from.coordinate);
        bool hasJam = ZPatternHelper.HasJamsInElements(map, [from, to]);
        rsp.SwapReversible().SpecialSwap().Pattern(patterns).Erase(from).Erase(to)
            .Animate(bundle.prefinedAnim.SuperBombErase(from, to, cells))
            .Pattern(ZPatternHelper.EraseSuperBomb(map, from.coordinate, cells, hasJam))
            .AddScore("bombBomb");
    }

    private static void FullScreen(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var map = bundle.eraseMap;
        var cells = ZMapPickUtil.FullScreen(map);
        bool hasJam = ZPatternHelper.HasJamsInElements(map, [from, to]);
        uint duration = ZEraseConfig.segConfig.FULLSCREEN_DELAY;
        // The hold lasts as long as the animation, since both use the same duration. A change to
        // only one of them would let the chain go on too early or too late.
        HoldFlow(bundle, duration);
        rsp.SwapReversible().SpecialSwap().Pattern(patterns).Erase(from).Erase(to)
            .Animate(bundle.prefinedAnim.FullScreenErase(from, to, duration))
            .Pattern(ZPatternHelper.EraseFullScreen(map, cells, from.coordinate))
            .Pattern(ZPatternHelper.CreateJamFullScreen(cells, from.coordinate, hasJam))
            .AddScore("magicMagic");
    }

    // Keeps the chain from ending during the blast.
    private static void HoldFlow(ZEraseFlow bundle, uint ticks)
    {
        if (ticks == 0) return;
        // This is a counter and not a flag, so that holds may overlap. With two blasts it goes
        // from 2 to 1 when the first ends, and the flow stays held until the second brings it to
        // 0.
        bundle.IsFullScreenTiming++;
        bundle.After(ticks, () => bundle.IsFullScreenTiming--);
    }

    private static void SquareLineH(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        // The message does double duty: it is sent to the target, and SquareCombo also derives the
        // rocket type from it. The score is added out here because SquareCombo serves several
        // kinds of swap.
        SquareCombo(from, to, patterns, bundle, rsp, new SquareCombErase(1, ZEraseDefine.MSG_SQUARE_LINE_H));
        rsp.AddScore("squareStripe");
    }

    private static void SquareLineV(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        SquareCombo(from, to, patterns, bundle, rsp, new SquareCombErase(1, ZEraseDefine.MSG_SQUARE_LINE_V));
        rsp.AddScore("squareStripe");
    }

    private static void SquareBomb(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        SquareCombo(from, to, patterns, bundle, rsp, new SquareCombErase(1, ZEraseDefine.MSG_SQUARE_BOMB));
        rsp.AddScore("squareBomb");
    }

    /// <summary>Combines a plane with another special piece, whose effect the plane carries to its target.</summary>
    private static void SquareCombo(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle,
        ZEraseMsgResponse rsp, SquareCombErase comb)
    {
        var map = bundle.eraseMap;
        var anims = bundle.prefinedAnim;
        var config = ZEraseConfig.segConfig;
        bool hasJam = ZPatternHelper.HasJamsInElements(map, [from, to]);
        var takeOff = ZPatternHelper.EraseSquare(map, from, out var area, config.Square_Erase_Delay, to);
        // EraseSquare fills the area, and the two swapped cells are added by hand. This must
        // happen before CreateJamArea reads the list, or the jam area would be made without them.
        area.Add(from.coordinate);
        area.Add(to.coordinate);
        var jamArea = ZPatternHelper.CreateJamArea(map, from.coordinate, 0, area, hasJam, [from.coordinate]);

        // The rocket type steers both the choice of the target and the picture of the flight. A
        // new message for SquareCombo needs its own case here.
        string rocketType = comb.msg switch
        {
            ZEraseDefine.MSG_SQUARE_LINE_V => ZEraseDefine.SquareLineV,
            ZEraseDefine.MSG_SQUARE_LINE_H => ZEraseDefine.SquareLineH,
            ZEraseDefine.MSG_SQUARE_BOMB => ZEraseDefine.SquareBomb,
            _ => "",
        };
        var targets = PickTargets(bundle, comb.flyCount, rocketType);

        // The plane can be on either side of the swap. The two erase animations go by role, while
        // the small cross is always drawn for "from".
        var (plane, other) = from.name == ZElementName.SQUARE_ERASE ? (from, to) : (to, from);
        rsp.SwapReversible().SpecialSwap()
            .Erase(from).Animate(anims.SmallCrossErase(from)).Animate(anims.NoEffectErase(plane, true))
            .Erase(to).Animate(anims.NormalErase(other, 0, false, 1, false))
            .BlockCell(from.coordinate, (int)config.Normal_Element_Erase_Seg)
            .BlockCell(to.coordinate, (int)config.Normal_Element_Erase_Seg)
            .Pattern(patterns).Pattern(takeOff).Pattern(jamArea);

        foreach (var target in targets)
        {
            // The flight time is in ticks, and the animation wants seconds. With a fixed step of
            // 0.02 seconds, 50 ticks would be 1 second.
            uint ticks = ZMapPickUtil.CalculateSuperSquareFlyTime(from.coordinate, target);
            rsp.Animate(anims.FlyTarget(from, to, rocketType, target, ticks * Time.FixedDeltaTime)).RocketTarget(target, ticks);
            // Planes bring jam only when the start has made a jam area. The jam comes one tick
            // before the landing and the effect BOMB_SQUAER_OFFSET after it, so a flight of 40
            // ticks lays jam at 39 and sends the message at 40 plus the offset.
            if (jamArea != null) rsp.Pattern(ZPatternHelper.CreateJamPattern([target], target, ticks - 1));
            rsp.Pattern(ZPatternHelper.SquareCombPattern([target], target, comb.msg, (uint)(ticks + config.BOMB_SQUAER_OFFSET)));
        }
    }

    /// <summary>Combines two planes. Three planes take off.</summary>
    private static void SuperSquare(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var map = bundle.eraseMap;
        var anims = bundle.prefinedAnim;
        var config = ZEraseConfig.segConfig;
        bool hasJam = ZPatternHelper.HasJamsInElements(map, [from, to]);
        // The take-off and the jam area below share one delay, so they stay in step with each
        // other.
        var takeOff = ZPatternHelper.EraseSquare(map, from, out var area, config.Square_Double_Erase_Delay, null);
        var jamArea = ZPatternHelper.CreateJamArea(map, from.coordinate, config.Square_Double_Erase_Delay, area, hasJam,
            [from.coordinate, to.coordinate]);
        var targets = PickTargets(bundle, 3, ZEraseDefine.SuperSquare);

        rsp.SwapReversible().SpecialSwap().Pattern(patterns)
            .Erase(from).Animate(anims.SmallCrossErase(from)).Animate(anims.NoEffectErase(from, true))
            .Erase(to).Animate(anims.NoEffectErase(to, true))
            .Pattern(takeOff).Pattern(jamArea);

        for (int i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            // The landing, the erased cell and the jam all use this sum. Whoever changes it for
            // one must keep the others equal, or the effect will not meet the plane.
            uint ticks = ZMapPickUtil.CalculateSquareFlyTime(from.coordinate, target, false) + config.Super_Square_Fly_Time;
            PlaneFlight.TakeOff(bundle, from, target, ticks, i, rsp);
            rsp.Pattern(ZPatternHelper.EraseSquareSquare_SingleCell(map, target, ticks));
            if (jamArea != null) rsp.Pattern(ZPatternHelper.CreateJamPattern([target], target, ticks));
        }
        // The score is given once for the swap, not for each plane.
        rsp.AddScore("squareSquare");
    }

    // The targets are chosen one after another, since each choice depends on the reserved ones.
    private static List<ZCoordinate> PickTargets(ZEraseFlow bundle, int planes, string rocketType)
    {
        var targets = new List<ZCoordinate>();
        // One call may return more or fewer cells than one, so the length of the list need not
        // equal the number of planes. Callers therefore loop over the list.
        for (int i = 0; i < planes; i++) targets.AddRange(ZMapPickUtil.GetRocketTarget(bundle.runtime, bundle.eraseMap, rocketType));
        return targets;
    }
}
