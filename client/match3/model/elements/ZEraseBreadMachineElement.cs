/*
 * Makes bread and accepts square erases until SetClose is called, after which nothing here opens
 * it again.
 */
namespace Cinderhold;

/// <summary>A machine that makes bread until the goal is reached.</summary>
public sealed class ZEraseBreadMachineElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public bool IsClose { get; private set; }

    public override bool SquareEraseCanAttack() => !IsClose;

    public bool CanGen() => !IsClose;

    public void SetClose() => IsClose = true;

    /// <summary>
    /// Sets the target even when closed, so the result decides.
    /// </summary>
    public override bool GetSquareEraseCoordinate(ZEraseMap map, out ZEraseElement? target)
    {
        target = this;
        return !IsClose;
    }
}
