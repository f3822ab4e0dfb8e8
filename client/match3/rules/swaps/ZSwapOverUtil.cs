using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// Runs the action of a swap, which the swap table defines for the two element groups. If an action adds nothing to the response,
/// the swap is undone.
/// </summary>
public static partial class ZSwapOverUtil
{
    public const string DEFAULT_ACTION = "Default";

    private static readonly Dictionary<string, ZSwapAction> _actionMap = new()
    {
        [DEFAULT_ACTION] = Default,
        [ZEraseDefine.LineH] = LineH,
        [ZEraseDefine.LineV] = LineV,
        [ZEraseDefine.Bomb] = Bomb,
        [ZEraseDefine.EraseColor] = EraseColor,
        [ZEraseDefine.LineCross] = LineCross,
        [ZEraseDefine.LineBomb] = LineBomb,
        [ZEraseDefine.LineColor] = LineColor,
        [ZEraseDefine.SuperBomb] = SuperBomb,
        [ZEraseDefine.BombColor] = BombColor,
        [ZEraseDefine.FullScreen] = FullScreen,
        [ZEraseDefine.SquareBase] = SquareBase,
        [ZEraseDefine.SquareLineH] = SquareLineH,
        [ZEraseDefine.SquareLineV] = SquareLineV,
        [ZEraseDefine.SquareBomb] = SquareBomb,
        [ZEraseDefine.SquareColor] = SquareColor_Simulation,
        [ZEraseDefine.SuperSquare] = SuperSquare,
        [ZEraseDefine.MedicalKit] = SquareBase,
    };

    public static string GetActionName(string f, string t) =>
        ZTableManager.Instance.GetM3SwapByID(f)?.GetValue(t) is { Length: > 0 } name ? name : DEFAULT_ACTION;

    public static ZEraseMsgResponse DoSwap(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle,
        ZEraseMsgResponse rsp)
    {
        string name = GetActionName(from.GetGroupString(), to.GetGroupString());
        if (_actionMap.TryGetValue(name, out var action)) action(from, to, patterns, bundle, rsp);
        else OutputLogger.Error("No swap action: " + name);
        return rsp;
    }

    /// <summary>Accepts a swap that the player has not made. Its matches are ignored.</summary>
    public static ZEraseMsgResponse DoSwapoo(ZEraseElement from, ZEraseElement to, ZEraseMsg[]? patterns, ZEraseFlow? bundle,
        ZEraseMsgResponse rsp) => rsp.SwapReversible();

    private static void Default(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        if (patterns.Length > 0) rsp.SwapReversible().Pattern(patterns);
        else rsp.SwapBack();
    }

    // Swaps of a special piece with a plain one. The special piece is triggered as by a tap.

    private static void LineH(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp) =>
        FireSpecial(ZElementGroup.LINE_H, ZMsgUtil.Line_H, from, to, patterns, bundle, rsp);

    private static void LineV(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp) =>
        FireSpecial(ZElementGroup.LINE_V, ZMsgUtil.Line_V, from, to, patterns, bundle, rsp);

    private static void Bomb(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp) =>
        FireSpecial(ZElementGroup.BOMB, ZMsgUtil.Bomb, from, to, patterns, bundle, rsp);

    private static void SquareBase(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp) =>
        FireSpecial(ZElementGroup.SQUARE_ERASE, ZMsgUtil.SquareErase, from, to, patterns, bundle, rsp);

    private static void FireSpecial(ZElementGroup group, ZMsgUtil.ZMsgAction action, ZEraseElement from, ZEraseElement to,
        ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp)
    {
        // A special piece that is created by the match of this swap ignores the blast.
        rsp.SwapReversible().IgnoreNextGroupIdBegin(patterns).Pattern(patterns);
        action(from.group == group ? from : to, ZPatternHelper.SwapPattern(bundle.eraseMap, from, to), bundle, rsp);
        rsp.IgnoreNextGroupIdEnd(patterns);
    }
}
