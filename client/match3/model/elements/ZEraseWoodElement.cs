namespace Cinderhold;

/// <summary>Planks of up to four layers.</summary>
public sealed class ZEraseWoodElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
