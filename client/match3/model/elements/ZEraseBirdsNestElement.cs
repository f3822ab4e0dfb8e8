namespace Cinderhold;

/// <summary>A nest that throws new pieces onto the board.</summary>
public sealed class ZEraseBirdsNestElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public bool IsErase { get; private set; }
}
