/*
 * Counts cells and goal elements on the edited board. The methods go through EditBox, the cells of
 * the current edit size, and read the model through At or HoldsPiece; no count is stored, so a
 * result reflects the board at the time of the call. CountTargetInMap leaves the amount per
 * element to its static overload.
 */
using System.Collections.Generic;
using System.Linq;
using Cinderhold;

namespace ZMatch3Editor;

// Counts how much of a goal is on the board.
public sealed partial class ZEditorEraseMapController
{
    private const int CellsOfASandJar = 9;

    /// <summary>The cells that can hold a piece.</summary>
    public int CountCellInMap() => EditBox.Count(HoldsPiece);

    public int CountCellWithoutJamInMap() => EditBox.Count(co => HoldsPiece(co) && At(co, ZElementLayer.SAND)?.name != ZElementName.JAM);

    /// <summary>
    /// The cases are tried in order, so a jar cell counts 9 and its ground is not added. A jar
    /// cell, two plain spread-sand cells and a cell whose log has plaidNumber 3 give 9 + 2 + 3 =
    /// 14.
    /// </summary>
    public int CountCellWithSpreadSandInMap() => EditBox.Sum(co =>
        At(co, ZElementLayer.OBJECT)?.group == ZElementGroup.SPREAD_SAND_JAR ? CellsOfASandJar
        : At(co, ZElementLayer.SAND) is not { } ground || ZTargetHelper.GetTarget(ground.name) != ZLvTarget.SPREAD_SAND ? 0
        : ground is ZEraseLoggersElement log ? log.plaidNumber : 1);

    /// <summary>Counts the elements on the board and above it.</summary>
    public int CountTargetInMap(ZElementLayer layer, ZLvTarget target) =>
        EditBox.Sum(co => CountTargetInMap(At(co, layer), co, target))
        + _eraseMap.GetAllPrePlacedElements().Sum(element => CountTargetInMap(element, element.coordinate, target));

    /// <summary>A large element is counted only at its first cell.</summary>
    public static int CountTargetInMap(ZEraseElement? element, ZCoordinate co, ZLvTarget target)
    {
        // An element over four cells is met four times but passes this test once. Elements above
        // the board come with their own coordinate, so they pass it.
        if (element == null || element.coordinate != co || ZTargetHelper.GetTarget(element.name) != target) return 0;
        if (target == ZLvTarget.TOWEL)
        {
            // The amount is how many numbers the parameter yields, not their sum.
            var towels = new List<int>();
            ZDataParseUtil.ParseEleParam(element.param, towels);
            return towels.Count;
        }
        return element.name switch
        {
            ZElementName.BALLOONBOX => element.MaxLevel,
            ZElementName.Petard or ZElementName.DISH => TypedNumber.Read(element.param ?? "", $"{element.name} at {co}"),
            ZElementName.METALTUBE => ((ZEraseMetalTubeElement)element).pitchNumber,
            // A battle counts each hit, in both directions of the log.
            ZElementName.LOGGERS => ((ZErasePitchedElement)element).Pitches,
            _ => 1,
        };
    }

    /// <summary>
    /// OfType drops nulls and elements of other classes, so a name with a different class gives an
    /// empty list.
    /// </summary>
    public List<ZEraseBalloonBoxElement> GetListElementInMap(ZElementLayer layer, ZElementName name) =>
        [.. EditBox.Select(co => At(co, layer) is { } element && element.name == name && element.coordinate == co ? element : null)
            .OfType<ZEraseBalloonBoxElement>()];

    private ZEraseElement? At(ZCoordinate co, ZElementLayer layer) => _eraseMap.GetElement(co, layer, ZCellShape.CENTER);

    /// <summary>
    /// A coordinate without a cell does not count as holding a piece.
    /// </summary>
    private bool HoldsPiece(ZCoordinate co) => _eraseMap.GetCell(co) is { } cell && ZEraseDefine.HasCell(cell.ObjectOrEmpty.name);
}
