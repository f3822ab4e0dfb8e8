namespace Cinderhold;

/// <summary>A stone of up to three layers.</summary>
public sealed class ZEraseStoneElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
