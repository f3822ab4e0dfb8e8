/*
 * Answers queries about cells and pieces of the map with fixed results that don't depend on the
 * board, except for a random index; the list pickers give a new empty list on each call, so a
 * caller may change it freely.
 */
using System.Collections.Generic;

namespace Cinderhold;

// Pickers that are still to be written; each leaves this list with the file that holds it.
public static partial class ZMapPickUtil
{
    /// <summary>
    /// With no cells, FillInLineMsgByDirection adds no message and returns an invalid end, which
    /// EraseH and EraseV replace by a point outside the board.
    /// </summary>
    public static List<ZCoordinate> SameLineWithDirection(ZEraseMap map, ZCoordinate c, ZDirection dir, bool includeInitCo) => [];
    public static bool SameLineHHasJam(ZEraseMap map, ZCoordinate c) => false;
    public static bool SameLineVHasJam(ZEraseMap map, ZCoordinate c) => false;
    /// <summary>
    /// EraseSquare returns null for an empty list, before it takes any message from the pool.
    /// </summary>
    public static List<ZCoordinate> SquareArea(ZEraseMap map, ZCoordinate co, bool checkJam) => [];
    /// <summary>
    /// EraseThreeLine builds one message per cell, so an empty list gives an empty array, not null.
    /// </summary>
    public static List<ZCoordinate> ThreeLine(ZEraseMap map, ZCoordinate center) => [];
    public static List<ZCoordinate> JamH(ZEraseMap map, ZCoordinate co) => [];
    public static List<ZCoordinate> JamV(ZEraseMap map, ZCoordinate co) => [];
    public static List<ZCoordinate> JamThreeLine(ZEraseMap map, ZCoordinate co) => [];
    public static List<ZCoordinate> GetElementCoList(ZEraseElement element) => [];
    public static List<ZCoordinate> BirdsNestFirstRow(ZEraseMap map, int limit, ZElementName genElement, int rowIndex, List<ZCoordinate>? oldCosList) => [];
    public static List<ZCoordinate> GetIceBergs(ZEraseMap map) => [];
    public static List<ZCoordinate> GetSpreadSands(ZEraseMap map) => [];
    public static List<ZCoordinate> GetLayerOneJewelryBoxs(ZEraseMap map) => [];
    /// <summary>
    /// No result is null here, but ZCoordinate.Invalid in GenSpreadSand, so callers need different
    /// checks.
    /// </summary>
    public static ZCoordinate[]? GenIce(ZEraseMap map, List<ZCoordinate> cos, List<ZCoordinate>? except) => null;
    public static ZCoordinate GenSpreadSand(ZEraseMap map, List<ZCoordinate> cos, List<ZCoordinate>? except) => ZCoordinate.Invalid;
    public static List<ZErasePenguinElement> GetPenguinList(ZEraseMap map) => [];
    public static List<ZErasePenguinElement> GetPenguinList(ZEraseMap map, int x) => [];
    public static int RandomPos(int count) => ZEraseRandom.Range(0, count);
    public static void ClearByTurn() { }
}
