namespace Cinderhold;

/// <summary>A flower pot that spreads sand when it is destroyed.</summary>
public sealed class ZEraseFlowPotElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
