namespace Cinderhold;

/// <summary>A bomb.</summary>
public sealed class ZEraseBombElement(ZElementName elementName, string? eleParam, ZCellShape shape)
    : ZEraseElement(elementName, eleParam, shape)
{
    /// <summary>Whether a color blast made the bomb. Such a bomb is triggered by that blast and ignores all others.</summary>
    public bool IsCreateByColor;
}
