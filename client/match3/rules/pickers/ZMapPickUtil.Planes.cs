/*
 * Finds the cell a plane flies to and counts the planes under way to each cell. GetRocketTarget
 * gathers one candidate for each element that is still wanted, and plain pieces as a fallback;
 * GetHighestPriority then lets the picker for the plane's type choose. The pickers lower a hit
 * count kept on the elements through PlanHit. Reservations live in the static RocketTargetCtl, so
 * a pick needs a matching RemoveRocketTarget, unless ClearByTurn empties the store. Flight times
 * are independent of this: they solve a quadratic equation and add a launch wait from the
 * configuration.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold;

// Chooses the targets of planes and computes their flight times.
public static partial class ZMapPickUtil
{
    /// <summary>
    /// Static, so a reservation outlasts the call that made it and holds back later planes until
    /// the cell is released.
    /// </summary>
    private static readonly RocketTargetControlTower RocketTargetCtl = new();

    /// <summary>
    /// Chooses and reserves the target of a plane. Elements of unfinished goals come first, by priority: a line chooses the best
    /// row or column, a bomb the best area, other planes the element with the highest priority. If there is no such element, a
    /// plain piece is chosen, or for "SquareBase" an invalid coordinate.
    /// </summary>
    public static ZCoordinate[] GetRocketTarget(ZEraseRuntimeData runtime, ZEraseMap eraseMap, string rocketType)
    {
        // The elements that curtains and big rockets collect are always targets, even if they are no goal of the level.
        var isLevelTarget = new Dictionary<ZElementName, bool>();
        // This pass has to come first: CalculateSquareTargetNext asks the goals only about names
        // that are missing here, so an entry set now overrules them.
        foreach (var cell in eraseMap.GetAllCell())
            if (cell?.GetTopElement(ZElementLayer.SAND) is { group: ZElementGroup.CURTAIN or ZElementGroup.ROCKETBIG } collector)
                isLevelTarget[collector.GetCollectElementName()] = true;

        var targets = new List<RocketTargetData>();
        var normalElements = new List<ZEraseElement>();
        foreach (var cell in eraseMap.GetAllCell())
            if (cell != null
                && CalculateSquareTarget(runtime, cell.coordinate, eraseMap, isLevelTarget, normalElements, rocketType) is { } target)
                targets.Add(target);

        var result = GetHighestPriority(eraseMap, rocketType, 1, targets, normalElements);
        // The result holds one cell, since one is requested above. An invalid coordinate is
        // reserved like any other.
        foreach (var co in result) RocketTargetCtl.Add(co);
        return result;
    }

    /// <summary>Releases the target of a plane that has landed or turned away.</summary>
    public static void RemoveRocketTarget(ZCoordinate co) => RocketTargetCtl.Remove(co);

    private static RocketTargetData? CalculateSquareTarget(ZEraseRuntimeData runtime, ZCoordinate co, ZEraseMap eraseMap,
        Dictionary<ZElementName, bool> isLevelTarget, List<ZEraseElement> normalElements, string rocketType)
    {
        var top = eraseMap.GetTopElement(co);
        // An element of several cells counts only at its own coordinate, so a 2 x 2 block gives
        // one candidate and not four.
        if (top == null || !top.canSelected || (CoversSeveralCells(top) && co != top.coordinate)) return null;

        // Planes on their way use up the hits: with EraseNum 2 and two reservations, a third plane
        // gets null. The element is not offered as a plain piece then either.
        if (FindTargetBelow(top) is { } data)
            return RocketTargetCtl.Get(data.TargetCo) >= data.EraseNum ? null : data;

        // For SquareBase the list stays empty, which makes RandomSquareTarget give an invalid
        // coordinate. A single reservation is enough to rule out a plain piece.
        if (rocketType != ZEraseDefine.SquareBase && IsNormal(top) && RocketTargetCtl.Get(top.coordinate) == 0)
            normalElements.Add(top);
        return null;

        // Checks the layers from top to bottom. An element that cannot be selected hides the layers below it.
        RocketTargetData? FindTargetBelow(ZEraseElement from)
        {
            RocketTargetData? found = null;
            if (CalculateSquareTargetNext(ref found, runtime, from, eraseMap, isLevelTarget) != null) return found;
            if (from.layer == ZElementLayer.Top
                && eraseMap.GetElement(from.coordinate, ZElementLayer.OBJECT, ZCellShape.CENTER) is { IsActive: true } piece)
            {
                // Leaving here skips the sand check too, so wanted ground below such a piece is no
                // target.
                if (!piece.canSelected) return null;
                if (CalculateSquareTargetNext(ref found, runtime, piece, eraseMap, isLevelTarget) != null) return found;
            }
            if (from.layer != ZElementLayer.SAND
                && eraseMap.GetElement(from.coordinate, ZElementLayer.SAND, ZCellShape.CENTER) is { IsActive: true, canSelected: true } ground)
                CalculateSquareTargetNext(ref found, runtime, ground, eraseMap, isLevelTarget);
            return found;
        }
    }

    private static ZEraseElement? CalculateSquareTargetNext(ref RocketTargetData? data, ZEraseRuntimeData runtime,
        ZEraseElement e, ZEraseMap eraseMap, Dictionary<ZElementName, bool> isLevelTarget)
    {
        if (data != null) return null;
        // The answer is stored by name, so the goals are asked once per name and pick, and
        // elements of the same name share it.
        if (!isLevelTarget.TryGetValue(e.name, out bool isWanted))
        {
            isWanted = runtime.goal.HasTarget(ZTargetHelper.GetTarget(e), out bool isReached) && !isReached;
            isLevelTarget[e.name] = isWanted;
        }
        if (!isWanted || !e.GetSquareEraseCoordinate(eraseMap, out var hit) || hit == null) return null;

        // The cell and the number of hits come from hit, which can be another element than e,
        // while the priority comes from e.
        data = new RocketTargetData
        {
            TargetElement = hit,
            TargetCo = hit.coordinate,
            // The priority comes from a table or from the level of an earth block. It is used as an index, so it must be in range.
            Priority = Math.Clamp(e.GetErasePriority(), 1, ZEraseDefine.Max_Square_Priority),
            EraseNum = hit.GetEraseNum(),
        };
        return hit;
    }

    private static ZCoordinate[] GetHighestPriority(ZEraseMap eraseMap, string rocketType, int cellNum,
        List<RocketTargetData> targets, List<ZEraseElement> normalElements)
    {
        // Only the random and the default picker use cellNum; a line or a bomb returns one cell.
        if (targets.Count == 0) return [.. RandomSquareTarget(cellNum, normalElements, eraseMap)];
        return rocketType switch
        {
            ZEraseDefine.SquareLineH => GetLineHighestPriority(eraseMap, true, targets),
            ZEraseDefine.SquareLineV => GetLineHighestPriority(eraseMap, false, targets),
            ZEraseDefine.SquareBomb => GetBombHighestPriority(eraseMap, targets),
            _ => GetDefaultHighestPriority(eraseMap, cellNum, targets, normalElements),
        };
    }

    private static ZCoordinate[] GetLineHighestPriority(ZEraseMap eraseMap, bool isLineH, List<RocketTargetData> targets)
    {
        // On a board 9 wide and 7 high, a horizontal plane compares 7 lines of 9 cells, a vertical
        // one 9 lines of 7.
        int lines = isLineH ? eraseMap.height : eraseMap.width, length = isLineH ? eraseMap.width : eraseMap.height;
        var scores = new List<int[]>();
        for (int priority = 1; priority <= ZEraseDefine.Max_Square_Priority; priority++) scores.Add(new int[lines]);

        foreach (var target in targets)
        {
            var element = target.TargetElement;
            int[] score = scores[target.Priority - 1];
            if (!CoversSeveralCells(element))
            {
                score[LineOf(element.coordinate)]++;
                continue;
            }
            int weight = CalculateWeight(element, isLineH ? element.Width : element.Height);
            // An element scores once per line: a 2 x 2 block adds its weight to two rows, but not
            // twice to each. The cast to uint makes -1 a huge number, so one comparison checks
            // both bounds.
            var counted = new HashSet<int>();
            foreach (var co in element.GetCoordinates())
                if ((uint)LineOf(co) < (uint)lines && counted.Add(LineOf(co)))
                    score[LineOf(co)] += weight;
        }

        int line = match3.tools.MathUtil.GetMaxLineIndex(scores);
        var answer = ZCoordinate.Zero;
        bool isFinal = false;
        var hits = new PlannedHits();
        for (int i = 0; i < length; i++)
        {
            var co = isLineH ? new ZCoordinate(i, line) : new ZCoordinate(line, i);
            if (eraseMap.GetTopElement(co) is not { } top) continue;
            if (!isFinal && top.canSelected)
            {
                // Until a target cell turns up, each selectable cell replaces the answer. The
                // first target cell stays; without one, the last selectable cell does.
                answer = co;
                isFinal = targets.Exists(target => CellsOf(target.TargetElement).Contains(co));
            }
            // Also runs past the landing cell, because the hits are planned for the full length of
            // the line.
            hits.Add(top);
        }
        return [answer];

        int LineOf(ZCoordinate co) => isLineH ? co.y : co.x;
    }

    private static ZCoordinate[] GetBombHighestPriority(ZEraseMap eraseMap, List<RocketTargetData> targets)
    {
        // The value is so large that the number of hits decides; the priority only decides ties.
        const int hit = 100000;
        var scores = new int[eraseMap.width, eraseMap.height];
        // Two target cells of priorities 1 and 3 give 199996 and beat a single one of priority 1
        // with 99999.
        foreach (var target in targets)
            foreach (var co in CellsOf(target.TargetElement))
                if (co.IsInBox(eraseMap.width, eraseMap.height))
                    scores[co.x, co.y] += hit - target.Priority;

        var best = ZCoordinate.Zero;
        // The low start value lets an area with the sum 0 win. In a tie the first center stays,
        // the one with the lowest y and then the lowest x.
        int bestSum = int.MinValue;
        List<ZCoordinate> bestArea = [];
        for (int y = 0; y < eraseMap.height; y++)
            for (int x = 0; x < eraseMap.width; x++)
            {
                var center = new ZCoordinate(x, y);
                if (eraseMap.GetTopElement(center) is not { canSelected: true }) continue;
                var area = Bomb(eraseMap, center, false);
                int sum = 0;
                // The cells index scores unchecked, so Bomb must return only cells on the board.
                foreach (var co in area) sum += scores[co.x, co.y];
                if (sum > bestSum)
                {
                    best = center;
                    bestSum = sum;
                    bestArea = area;
                }
            }

        var hits = new PlannedHits();
        foreach (var co in bestArea)
            if (eraseMap.GetTopElement(co) is { } top)
                hits.Add(top);
        return [best];
    }

    private static ZCoordinate[] GetDefaultHighestPriority(ZEraseMap eraseMap, int cellNum, List<RocketTargetData> targets,
        List<ZEraseElement> normalElements)
    {
        var picked = new List<ZCoordinate>();
        for (int priority = 1; priority <= ZEraseDefine.Max_Square_Priority; priority++)
        {
            var group = targets.FindAll(target => target.Priority == priority);
            while (picked.Count < cellNum && group.Count > 0)
            {
                // Range includes its upper bound, hence Count - 1. A lone candidate draws no
                // number; drawing one would shift the later results of the random source.
                int index = group.Count == 1 ? 0 : ZEraseRandom.Range(0, group.Count - 1);
                var target = group[index];
                picked.Add(target.TargetCo);
                // An element with 2 hits left can be picked twice; then its count is 0 and it
                // leaves the group.
                if (PlanHit(target.TargetElement) < 1) group.RemoveAt(index);
            }
        }
        if (picked.Count < cellNum)
            picked.AddRange(RandomSquareTarget(cellNum, normalElements, eraseMap).GetRange(0, cellNum - picked.Count));
        return [.. picked];
    }

    /// <summary>
    /// The result has cellNum entries even if the pieces run out, so the GetRange call above cannot
    /// run short.
    /// </summary>
    private static List<ZCoordinate> RandomSquareTarget(int cellNum, List<ZEraseElement> normalElements, ZEraseMap eraseMap)
    {
        var picked = new List<ZCoordinate>();
        for (int i = 0; i < cellNum; i++)
        {
            var target = ZCoordinate.Invalid;
            while (normalElements.Count > 0)
            {
                var element = normalElements[ZEraseRandom.Range(0, normalElements.Count - 1)];
                if (element.GetSquareEraseCoordinate(eraseMap, out var hit) && hit != null)
                {
                    target = hit.coordinate;
                    break;
                }
                // A piece without a reachable hit loses one count per draw and leaves the list
                // below 1, which lets the loop end.
                if (PlanHit(element) < 1) normalElements.Remove(element);
            }
            picked.Add(target);
        }
        return picked;
    }

    /// <summary>
    /// A dish takes one hit per covered cell of the line, but no more than it has left: 3 cells
    /// long with 2 hits left, it weighs 2.
    /// </summary>
    private static int CalculateWeight(ZEraseElement e, int length) =>
        e.group == ZElementGroup.DISH ? Math.Min(length, e.GetCommonValue(ZEraseElement.CommonIntKey.SQUARE)) : 1;

    private static bool CoversSeveralCells(ZEraseElement element) => element.Width > 1 || element.Height > 1;

    private static ZCoordinate[] CellsOf(ZEraseElement element) =>
        CoversSeveralCells(element) ? element.GetCoordinates() : [element.coordinate];

    // Counts a plane that will hit the element, and returns how many more it can take.
    private static int PlanHit(ZEraseElement element)
    {
        // The count is stored on the element itself and does not stop at 0, so callers test for
        // less than 1.
        int left = element.GetCommonValue(ZEraseElement.CommonIntKey.SQUARE) - 1;
        element.SetCommonValue(ZEraseElement.CommonIntKey.SQUARE, left);
        return left;
    }

    /// <summary>Counts the hits of a line or a bomb. A cake or a log that covers several of the cells is counted once.</summary>
    private sealed class PlannedHits
    {
        /// <summary>
        /// Holds the cake or log counted last; other elements in between do not clear it. Each
        /// plane needs its own instance, or its first hit could pass for a repeat.
        /// </summary>
        private ZEraseElement? _last;

        public void Add(ZEraseElement element)
        {
            if (element.group is ZElementGroup.RAINBOW_CAKE or ZElementGroup.LOGGERS && CoversSeveralCells(element))
            {
                if (ReferenceEquals(element, _last)) return;
                _last = element;
            }
            PlanHit(element);
        }
    }

    /// <summary>Returns the ticks from the start to the landing.</summary>
    public static uint CalculateSquareFlyTime(ZCoordinate from, ZCoordinate to, bool isCombine)
    {
        var config = ZEraseConfig.segConfig;
        return FlyTicks(ZCoordinate.GetDistance(from, to), config.Square_Plane_Fly_Speed, config.Square_Plane_Fly_Speed2)
            + (isCombine ? config.Square_Plane_Launch_Wait2 : config.Square_Plane_Launch_Wait);
    }

    public static uint CalculateSuperSquareFlyTime(ZCoordinate from, ZCoordinate to)
    {
        // These flights use the second launch wait, the one that combined planes get above.
        var config = ZEraseConfig.segConfig;
        return FlyTicks(ZCoordinate.GetDistance(from, to), config.SuperSquareFlySpeed, config.SuperSquareFlyAddSpeed)
            + config.Square_Plane_Launch_Wait2;
    }

    /// <summary>Returns the flight time between two points in board pixels, for a plane that changes its target in flight.</summary>
    public static uint CalculateSquareFlyTime(Vector3 from, Vector3 to)
    {
        var config = ZEraseConfig.segConfig;
        return FlyTicks(Vector3.Distance(from, to), config.Square_Plane_Fly_Speed, config.Square_Plane_Fly_Speed2)
            + config.Square_Plane_Launch_Wait;
    }

    // Solves speed * t + acceleration * t² / 2 = distance for the time t.
    private static uint FlyTicks(float distance, float speed, float acceleration)
    {
        // With speed 2, acceleration 2 and distance 8, the equation t² + 2t - 8 = 0 has the roots
        // 2 and -4, so the flight takes 2 ticks. Without a solution only the launch wait remains.
        if (!MathUtil.CalculateLinearEquationInTwoUnknwons(acceleration / 2, speed, -distance, out float t1, out float t2))
            return 0;
        // The cast drops the fraction, so 2.9 becomes 2 ticks.
        return t1 > 0 ? (uint)t1 : t2 > 0 ? (uint)t2 : 0;
    }
}
