/*
 * Carries out the swaps in which one of the two elements is a color eraser. DoSwap picks the
 * method by its name in the swap table; the method finds the eraser, marks it through Trigger and
 * fills the response with the pattern from EraseColorDelay. When Trigger refuses, the method
 * returns with the response untouched, which is what undoes the swap. So nothing may be added to
 * the response, and no lock set, before Trigger has agreed.
 */
namespace Cinderhold;

// Swaps of a color eraser with another element. <see cref="ColorEraseRun"/> carries out the effect.
public static partial class ZSwapOverUtil
{
    /// <summary>With a plain piece, all pieces of its color are removed.</summary>
    private static void EraseColor(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        // The eraser can be on either side of the swap, so the roles go by group. If neither has
        // the group, "to" is taken, and Trigger refuses it unless it is a ZEraseColorEraseElement.
        var (eraser, other) = from.group == ZElementGroup.COLOR_ERASE ? (from, to) : (to, from);
        if (!Trigger(eraser)) return;

        // The piece is locked against matches, since a ray will remove it.
        other.LockMatchErase(true);
        var config = ZEraseConfig.segConfig;
        // Messages named THREE are dropped, the other matches are passed on. The begin and end
        // calls get the unfiltered array and must enclose both patterns.
        rsp.SwapReversible().IgnoreNextGroupIdBegin(patterns)
            .Pattern(patterns, message => message.PatternName != PatternName.THREE)
            .Pattern(ZPatternHelper.EraseColorDelay(eraser, other, eraser.coordinate, 0, null, ZEraseDefine.MSG_SAME_COLOR_ERASE, 0,
                config.MagicTriggerDelayBaseElement, config.MagicTriggerDelayBaseElementToMagic))
            .IgnoreNextGroupIdEnd(patterns);
    }

    /// <summary>With a line, the pieces of one color are turned into lines and triggered one after another.</summary>
    private static void LineColor(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var (eraser, other) = from.group == ZElementGroup.COLOR_ERASE ? (from, to) : (to, from);
        if (!Trigger(eraser)) return;

        var config = ZEraseConfig.segConfig;
        // Two messages are passed, the change into a line and then the trigger, where EraseColor
        // passes null and a single erase message.
        rsp.SwapReversible().SpecialSwap().Pattern(patterns).Erase(other)
            .Animate(bundle.prefinedAnim.NoEffectErase(other, true))
            .Pattern(ZPatternHelper.EraseColorDelay(eraser, other, from.coordinate, 0, ZEraseDefine.MSG_MAGIC_TURN_LINE,
                ZEraseDefine.MSG_TRIGGER, 5, config.MagicTriggerDelayLineElement, config.MagicTriggerDelayLineElementToMagic))
            .AddScore("stripeMagic");
    }

    /// <summary>
    /// Takes the same course as LineColor with bombs in place of lines, but the swap is declared
    /// irreversible.
    /// </summary>
    private static void BombColor(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var (eraser, other) = from.group == ZElementGroup.COLOR_ERASE ? (from, to) : (to, from);
        if (!Trigger(eraser)) return;

        var config = ZEraseConfig.segConfig;
        rsp.SwapIrreversible().SpecialSwap().Pattern(patterns).Erase(other)
            .Animate(bundle.prefinedAnim.NormalErase(other, 0, false, 1, false))
            .Pattern(ZPatternHelper.EraseColorDelay(eraser, other, from.coordinate, 0, ZEraseDefine.MSG_MAGIC_TURN_BOMB,
                ZEraseDefine.MSG_TRIGGER, 0, config.MagicTriggerDelayBombElement, config.MagicTriggerDelayBombElementToMagic))
            .AddScore("bombMagic");
    }

    private static void SquareColor_Simulation(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle,
        ZEraseMsgResponse rsp)
    {
        var (eraser, other) = from.group == ZElementGroup.COLOR_ERASE ? (from, to) : (to, from);
        if (!Trigger(eraser)) return;

        var config = ZEraseConfig.segConfig;
        // The interval comes from the config here, whereas LineColor and BombColor pass a fixed
        // number in its place.
        rsp.SwapIrreversible().SpecialSwap().Pattern(patterns).Erase(other)
            .Animate(bundle.prefinedAnim.NoEffectErase(other, true))
            .Pattern(ZPatternHelper.EraseColorDelay(eraser, other, from.coordinate, 0, ZEraseDefine.MSG_MAGIC_TURN_SQUARE,
                ZEraseDefine.MSG_TRIGGER, config.MagicTurnSquareInterval, config.MagicTriggerDelaySquareElement,
                config.MagicTriggerDelaySquareElementToMagic))
            .AddScore("squareMagic");
    }

    // Marks the eraser as triggered. False if it already was, and the swap is then undone.
    private static bool Trigger(ZEraseElement eraser)
    {
        if (eraser is not ZEraseColorEraseElement color || !color.CheckCanTrigger()) return false;
        color.OnTrigger();
        return true;
    }
}
