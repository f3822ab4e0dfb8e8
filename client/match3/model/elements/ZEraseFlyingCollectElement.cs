namespace Cinderhold;

/// <summary>
/// An element that is collected at a collect point below it. Planes can't hit the element itself, but they can clear its way.
/// </summary>
public abstract class ZEraseFlyingCollectElement(ZElementName elementName, string? eleParam, ZCellShape shape)
    : ZEraseElement(elementName, eleParam, shape)
{
    public override bool SquareEraseCanAttack() => false;

    /// <summary>Searches the column downwards for the first element that blocks the way.</summary>
    public override bool GetSquareEraseCoordinate(ZEraseMap map, out ZEraseElement? target)
    {
        for (var co = _coordinate + ZDirection.BOTTOM; ; co += ZDirection.BOTTOM)
        {
            target = map.GetTopElement(co);
            if (target is { canSelected: true } && target.GetCommonValue(CommonIntKey.SQUARE) > 0 &&
                target.group is not (ZElementGroup.PENGUIN or ZElementGroup.COLLECTION))
                return true;
            if (!map.IsInsideAndNotNull(co) && !map.IsAirCell(co)) return false;
        }
    }
}
