namespace Cinderhold;

/// <summary>
/// The action of a swap. Both elements are already in their new cells; patterns are the messages of the matches that the swap has
/// made.
/// </summary>
public delegate void ZSwapAction(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle,
    ZEraseMsgResponse rsp);
