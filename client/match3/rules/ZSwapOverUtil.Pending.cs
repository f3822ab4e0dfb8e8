namespace Cinderhold;

// The swaps of special pieces are still to be written; this file goes with them.
public static partial class ZSwapOverUtil
{
    public static ZEraseMsgResponse DoSwap(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle, ZEraseMsgResponse rsp) =>
        patterns.Length > 0 ? rsp.SwapReversible().Pattern(patterns) : rsp.SwapBack();
}
