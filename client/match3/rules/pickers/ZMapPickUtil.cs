namespace Cinderhold;

/// <summary>
/// Picks cells and elements of the board: what a blast reaches, where something appears, where a plane flies. Picking
/// changes nothing on the board, except that a plane's pick claims its target.
/// </summary>
public static partial class ZMapPickUtil
{
    /// <summary>Part of a soft restart. The claims of colors and planes stay until the round ends.</summary>
    public static void ResetStatic() => loopCount = 0;

    /// <summary>A round is over: every color and every cell may be claimed again.</summary>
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
