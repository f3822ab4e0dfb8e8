namespace Cinderhold;

// A color eraser and another element. The run that follows is ColorEraseRun.
public static partial class ZSwapOverUtil
{
    /// <summary>With a plain piece: its color goes.</summary>
    private static void EraseColor(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var (eraser, other) = from.group == ZElementGroup.COLOR_ERASE ? (from, to) : (to, from);
        if (!Trigger(eraser)) return;

        // The piece waits for its own ray, so a plain match of the swap does not take it.
        other.LockMatchErase(true);
        var config = ZEraseConfig.segConfig;
        rsp.SwapReversible().IgnoreNextGroupIdBegin(patterns)
            .Pattern(patterns, message => message.PatternName != PatternName.THREE)
            .Pattern(ZPatternHelper.EraseColorDelay(eraser, other, eraser.coordinate, 0, null, ZEraseDefine.MSG_SAME_COLOR_ERASE, 0,
                config.MagicTriggerDelayBaseElement, config.MagicTriggerDelayBaseElementToMagic))
            .IgnoreNextGroupIdEnd(patterns);
    }

    /// <summary>With a line: one color turns into lines, which go off one after another.</summary>
    private static void LineColor(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        var (eraser, other) = from.group == ZElementGroup.COLOR_ERASE ? (from, to) : (to, from);
        if (!Trigger(eraser)) return;

        var config = ZEraseConfig.segConfig;
        rsp.SwapReversible().SpecialSwap().Pattern(patterns).Erase(other)
            .Animate(bundle.prefinedAnim.NoEffectErase(other, true))
            .Pattern(ZPatternHelper.EraseColorDelay(eraser, other, from.coordinate, 0, ZEraseDefine.MSG_MAGIC_TURN_LINE,
                ZEraseDefine.MSG_TRIGGER, 5, config.MagicTriggerDelayLineElement, config.MagicTriggerDelayLineElementToMagic))
            .AddScore("stripeMagic");
    }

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
        rsp.SwapIrreversible().SpecialSwap().Pattern(patterns).Erase(other)
            .Animate(bundle.prefinedAnim.NoEffectErase(other, true))
            .Pattern(ZPatternHelper.EraseColorDelay(eraser, other, from.coordinate, 0, ZEraseDefine.MSG_MAGIC_TURN_SQUARE,
                ZEraseDefine.MSG_TRIGGER, config.MagicTurnSquareInterval, config.MagicTriggerDelaySquareElement,
                config.MagicTriggerDelaySquareElementToMagic))
            .AddScore("squareMagic");
    }

    // An eraser fires once; a second try undoes the swap.
    private static bool Trigger(ZEraseElement eraser)
    {
        if (eraser is not ZEraseColorEraseElement color || !color.CheckCanTrigger()) return false;
        color.OnTrigger();
        return true;
    }
}
