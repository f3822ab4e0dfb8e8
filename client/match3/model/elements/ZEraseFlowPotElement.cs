namespace Cinderhold;

/// <summary>A flower pot that spreads sand when it breaks.</summary>
public sealed class ZEraseFlowPotElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseStagedElement(elementName, eleParam, shape);
