namespace Cinderhold;

/// <summary>A medical kit, closed or open.</summary>
public sealed class ZEraseMedicalKitElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
