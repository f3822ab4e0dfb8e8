namespace Cinderhold;

/// <summary>A bomb.</summary>
public sealed class ZEraseBombElement(ZElementName elementName, string? eleParam, ZCellShape shape)
    : ZEraseElement(elementName, eleParam, shape)
{
    /// <summary>A color blast made it: it waits for that blast to set it off and ignores every other.</summary>
    public bool IsCreateByColor;
}
