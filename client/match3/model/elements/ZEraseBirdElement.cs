namespace Cinderhold;

/// <summary>A bird, which the player brings down to a collect point.</summary>
public sealed class ZEraseBirdElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseFlyingCollectElement(elementName, eleParam, shape);
