namespace Cinderhold;

/// <summary>What a swap of two elements does. Both stand at their new cells; patterns are the matches the swap made.</summary>
public delegate void ZSwapAction(ZEraseElement from, ZEraseElement to, ZEraseMsg[] patterns, ZEraseFlow bundle,
    ZEraseMsgResponse rsp);
