namespace Cinderhold;

/// <summary>A cage with a hostage.</summary>
public sealed class ZEraseHostageCageElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape);
