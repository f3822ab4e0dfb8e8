namespace Cinderhold;

/// <summary>Sand on the ground.</summary>
public sealed class ZEraseSandElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
