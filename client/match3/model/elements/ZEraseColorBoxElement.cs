namespace Cinderhold;

/// <summary>A box that only its own color opens; the parameter is that color.</summary>
public sealed class ZEraseColorBoxElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
