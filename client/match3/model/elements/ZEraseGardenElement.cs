namespace Cinderhold;

/// <summary>A garden of up to five layers, two cells wide and high.</summary>
public sealed class ZEraseGardenElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
