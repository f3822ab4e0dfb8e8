namespace Cinderhold;

/// <summary>An oil drum, which explodes when it is hit.</summary>
public sealed class ZEraseOilDrumElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape);
