namespace Cinderhold;

/// <summary>A bomb.</summary>
public sealed class ZEraseBombElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape);
