namespace Cinderhold;

/// <summary>A box that is opened only by pieces of its color. The parameter is the color.</summary>
public sealed class ZEraseColorBoxElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
