/*
 * Counts down the level given by the parameter, which must be a whole number.
 */
using System;

namespace Cinderhold;

/// <summary>A box that contains a chainsaw.</summary>
public sealed class ZEraseChainsawElement : ZEraseElement
{
    public int curLv;

    public ZEraseChainsawElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        curLv = ElementParam.Int(this, eleParam);
    }

    public bool IsErase { get; private set; }

    /// <summary>
    /// Stops at 0, so further calls change nothing.
    /// </summary>
    public void EraseOnce() => curLv = Math.Max(curLv - 1, 0);
}
