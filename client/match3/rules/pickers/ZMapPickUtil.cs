namespace Cinderhold;

/// <summary>
/// Chooses cells and elements: the area of a blast, the position of a new element, the target of a plane. The methods do not change
/// the board, except that a plane reserves its target.
/// </summary>
public static partial class ZMapPickUtil
{
    /// <summary>Called by a soft restart. Reserved colors and targets are kept until the end of the round.</summary>
    public static void ResetStatic() => loopCount = 0;

    /// <summary>Releases all reserved colors and targets at the end of a round.</summary>
    public static void ClearByTurn()
    {
        RocketTargetCtl.Clear();
        MagicTargetCtl.Clear();
    }

    private static bool IsBlocking(ZEraseMap map, ZCoordinate co) => map.GetCell(co) is { exploreBlock: true };

    private static ZEraseElement? Piece(ZEraseMap map, ZCoordinate co) =>
        map.GetElement(co, ZElementLayer.OBJECT, ZCellShape.CENTER);

    private static bool IsNormal(ZEraseElement? element) => element is { group: ZElementGroup.NORMAL };

    private static bool IsMatching(ZEraseElement element) =>
        element.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) != 0;
}
