/*
 * Gives cookies and can be targeted by square erases until SetClose is called, which nothing here
 * reverts.
 */
namespace Cinderhold;

/// <summary>A jar that gives cookies until the goal is reached.</summary>
public sealed class ZEraseCookieJarElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public bool IsClose { get; private set; }

    public bool IsErase { get; private set; }

    public bool CanGen() => !IsClose;

    public void SetClose() => IsClose = true;

    /// <summary>
    /// Returns the jar as target even when the result is false.
    /// </summary>
    public override bool GetSquareEraseCoordinate(ZEraseMap map, out ZEraseElement? target)
    {
        target = this;
        return !IsClose;
    }
}
