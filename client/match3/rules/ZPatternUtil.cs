using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// Finds matches. It collects groups of connected pieces of the same kind, and tries the templates on each. Claimed pieces are
/// marked with the number of the search, so that no marks have to be cleared.
/// </summary>
// The search runs for the whole board after every drop step, and for every swap that the hint search tries. Its lists are therefore
// reused, and only the patterns are allocated.
public static partial class ZPatternUtil
{
    private const int MostLinkedSteps = 200;
    private const int SmallestGroup = 3;

    private static readonly List<ZErasePattern> s_results = [];
    private static readonly List<List<ZEraseElement>> s_linked = [];
    private static readonly Stack<List<ZEraseElement>> _spareGroups = [];
    private static readonly List<ZEraseElement> s_linked2 = new(50);
    private static readonly Stack<ZCoordinate> s_queue = new(50);
    private static readonly List<ZEraseElement> s_eles = [];
    private static readonly Stack<ZEraseElement> extension = new(10);
    private static readonly MatchGrid _grid = new();

    private static int _checkTurn;
    private static bool _hasNoMatch;

    public static void ResetStatic()
    {
        _checkTurn = 0;
        MatchGrid.BoardChanges++;
        s_results.Clear();
        s_linked.Clear();
        _spareGroups.Clear();
        s_linked2.Clear();
        s_queue.Clear();
        s_eles.Clear();
        extension.Clear();
    }

    /// <summary>Releases the reference to the last board, so that the objects of its battle can be collected.</summary>
    public static void ForgetBoard() => _grid.Forget();

    public static void IncreateTurn()
    {
        if (++_checkTurn < 0) _checkTurn = 0;
    }

    public static bool IsCheckTurnMatch(ZEraseElement e) =>
        e.GetCommonValue(ZEraseElement.CommonIntKey.PARTTEN_CHECK_TURN) == _checkTurn;

    public static void ApplyCheckTurnMatch(ZEraseElement e) =>
        e.SetCommonValue(ZEraseElement.CommonIntKey.PARTTEN_CHECK_TURN, _checkTurn);

    public static void ClearCheckTurnMatch(ZEraseElement e) =>
        e.SetCommonValue(ZEraseElement.CommonIntKey.PARTTEN_CHECK_TURN, 0);

    /// <summary>
    /// Finds all matches on the board, or only those of the groups around some elements. The returned list is reused by the next
    /// call.
    /// </summary>
    public static List<ZErasePattern> FindErasePatterns(ZEraseMapBase map, ZEraseElement[]? elements)
    {
        s_results.Clear();
        if (elements == null && HasNoMatch(map)) return s_results;

        FindLinkedElements(map, elements, onlyMatching: elements == null);
        foreach (var group in s_linked)
        {
            IncreateTurn();
            foreach (var template in _patterns)
            {
                if (group.Count <= template.template.Length) continue;
                foreach (var anchor in group)
                    // A match with falling or locked pieces is not returned yet, but keeps its pieces claimed, so that no lower
                    // template takes them.
                    if (MatchPattern(map, anchor, template) is { } pattern && IsAtRest(map, pattern))
                        s_results.Add(pattern);
            }
        }
        return s_results;
    }

    private static bool IsAtRest(ZEraseMapBase map, ZErasePattern pattern)
    {
        foreach (var co in pattern.elements)
            if (map.GetCell(co)?.Object is { } element && (element.dropInfo.hasMove || element.IgnoreMatchErase))
                return false;
        return true;
    }

    // Most drop steps change nothing. The last result is then still valid, and the board is not read again.
    private static bool HasNoMatch(ZEraseMapBase map)
    {
        if (_grid.IsUpToDate(map)) return _hasNoMatch;
        _grid.Read(map, _patterns);
        return _hasNoMatch = !_grid.MayMatch();
    }

    /// <summary>
    /// Copies the board into a grid that checks swaps. False if pieces are falling or the board has a match, since the grid cannot
    /// check swaps then.
    /// </summary>
    internal static bool ReadForSwaps(ZEraseMapBase map, MatchGrid grid)
    {
        grid.Read(map, _patterns);
        return grid.IsAtRest && !grid.MayMatch();
    }

    /// <summary>Returns the first match found, or null.</summary>
    public static ZErasePattern? FindOneErasePattern(ZEraseMapBase map, ZEraseElement[]? elements)
    {
        FindLinkedElements(map, elements);
        ZErasePattern? best = null;
        foreach (var group in s_linked)
        {
            IncreateTurn();
            foreach (var template in _patterns)
            {
                if (group.Count <= template.template.Length) continue;
                foreach (var anchor in group)
                {
                    if (MatchPattern(map, anchor, template) is not { } pattern) continue;
                    if (best == null || pattern.GetWeight() > best.GetWeight()) best = pattern;
                    if (best.GetWeight() >= ZErasePattern.MaxWeight) return best;
                }
            }
        }
        return best;
    }

    /// <summary>
    /// Finds the groups of three or more connected pieces of the same kind. The returned lists are reused by the next call.
    /// </summary>
    public static List<List<ZEraseElement>> FindLinkedElements(ZEraseMapBase map, ZEraseElement[]? elements) =>
        FindLinkedElements(map, elements, false);

    // After a search in the grid, only kinds with a possible match need to be searched here.
    private static List<List<ZEraseElement>> FindLinkedElements(ZEraseMapBase map, ZEraseElement[]? elements, bool onlyMatching)
    {
        foreach (var group in s_linked) _spareGroups.Push(group);
        s_linked.Clear();
        IncreateTurn();

        if (elements != null)
        {
            foreach (var element in elements) AddGroupOf(map, element);
        }
        else
        {
            for (int x = 0; x < map.width; x++)
                foreach (var cell in map.Column(x))
                    if (cell?.Object is { } element && (!onlyMatching || _grid.MayMatch(element)))
                        AddGroupOf(map, element);
        }
        return s_linked;
    }

    private static void AddGroupOf(ZEraseMapBase map, ZEraseElement? element)
    {
        if (FindLinkedElements(map, element) is not { } found) return;
        var group = _spareGroups.TryPop(out var spare) ? spare : [];
        group.Clear();
        group.AddRange(found);
        s_linked.Add(group);
    }

    /// <summary>
    /// Returns the group of an element, or null if it has fewer than three pieces. The list is reused by the next call.
    /// </summary>
    public static List<ZEraseElement>? FindLinkedElements(ZEraseMapBase map, ZEraseElement? e)
    {
        if (e == null || IsCheckTurnMatch(e) || e.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) != 0 ||
            e.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) != 0)
            return null;

        s_linked2.Clear();
        s_queue.Clear();
        s_queue.Push(e.coordinate);
        for (int steps = 0; steps < MostLinkedSteps && s_queue.TryPop(out var from); steps++)
            foreach (var direction in ZEraseDefine.ALL_DIRS)
                for (var co = from + direction; CanLink(map.GetCell(co), e) is { } next; co += direction)
                {
                    ApplyCheckTurnMatch(next);
                    s_linked2.Add(next);
                    s_queue.Push(co);
                }
        return s_linked2.Count >= SmallestGroup ? s_linked2 : null;
    }

    /// <summary>Whether the piece of a cell can be in a match with another piece.</summary>
    public static bool CanElementBeLinked(ZEraseMapBase map, ZCoordinate co, ZEraseElement baseElement) =>
        CanLink(map.GetCell(co), baseElement) != null;

    private static ZEraseElement? CanLink(ZEraseCell? cell, ZEraseElement baseElement) =>
        cell is { isFrozen: false, canSwap: true, Object: { } element } && element.color == baseElement.color &&
        element.group == baseElement.group && element.canMatch && !IsCheckTurnMatch(element) &&
        element.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) == 0
            ? element
            : null;

    /// <summary>Tries a template at an anchor. Returns the match and claims its pieces, or returns null.</summary>
    public static ZErasePattern? MatchPattern(ZEraseMapBase map, ZEraseElement e, PatternSet template)
    {
        if (IsCheckTurnMatch(e)) return null;

        s_eles.Clear();
        s_eles.Add(e);
        foreach (var offset in template.template)
        {
            if (CanLink(map.GetCell(e.coordinate + offset), e) is not { } element) return null;
            if (!s_eles.Contains(element)) s_eles.Add(element);
        }
        if (template.checkExtension) Extend(map, e);

        var cos = new ZCoordinate[s_eles.Count];
        for (int i = 0; i < cos.Length; i++)
        {
            cos[i] = s_eles[i].coordinate;
            ApplyCheckTurnMatch(s_eles[i]);
        }
        return new ZErasePattern { name = template.name, elements = cos, center = CenterOf(map, e) };
    }

    private static void Extend(ZEraseMapBase map, ZEraseElement e)
    {
        extension.Clear();
        int templateSize = s_eles.Count;
        for (int i = 0; i < templateSize; i++) PushExtensions(map, e, s_eles[i].coordinate);
        while (extension.TryPop(out var added))
        {
            s_eles.Add(added);
            PushExtensions(map, e, added.coordinate);
        }
    }

    private static void PushExtensions(ZEraseMapBase map, ZEraseElement e, ZCoordinate at)
    {
        foreach (var template in _extensionPatterns)
        {
            if (!Fits(map, e, at, template)) continue;
            foreach (var offset in template.template)
                if (map.GetCell(at + offset)!.Object is { } element && !s_eles.Contains(element) && !extension.Contains(element))
                    extension.Push(element);
        }
    }

    private static bool Fits(ZEraseMapBase map, ZEraseElement e, ZCoordinate at, PatternSet template)
    {
        foreach (var offset in template.template)
            if (CanLink(map.GetCell(at + offset), e) == null)
                return false;
        return true;
    }

    /// <summary>
    /// Chooses the center of a match: the piece that the player has moved, or in a cascade the one that landed last. A covered
    /// piece is only chosen if all are covered.
    /// </summary>
    private static ZCoordinate CenterOf(ZEraseMapBase map, ZEraseElement e)
    {
        ZEraseElement? candidate = null;
        int lastLanded = 0;
        foreach (var element in s_eles)
        {
            if (element.GetCommonValue(ZEraseElement.CommonIntKey.OPERATED) == 1)
            {
                candidate = element;
                break;
            }
            int landed = element.GetCommonValue(ZEraseElement.CommonIntKey.FALL_ENDED);
            if (landed < lastLanded) continue;
            (candidate, lastLanded) = (element, landed);
        }

        if (candidate != null && map.GetTopElement(candidate.coordinate) == candidate) return candidate.coordinate;
        foreach (var element in s_eles)
            if (map.GetTopElement(element.coordinate) == element)
                return element.coordinate;
        return (candidate ?? e).coordinate;
    }

    /// <summary>Returns the match of an easy template at a cell, or null. No piece is claimed.</summary>
    public static ZErasePattern? FindEasyPattern(ZEraseMapBase map, ZCoordinate co)
    {
        if (FittingEasyPattern(map, co) is not { } template) return null;
        var cos = new ZCoordinate[template.template.Length + 1];
        cos[0] = co;
        for (int i = 1; i < cos.Length; i++) cos[i] = co + template.template[i - 1];
        return new ZErasePattern { name = template.name, elements = cos };
    }

    public static bool HasEasyPattern(ZEraseMapBase map, ZCoordinate co) => FittingEasyPattern(map, co) != null;

    private static PatternSet? FittingEasyPattern(ZEraseMapBase map, ZCoordinate co)
    {
        if (map.GetCell(co) is not { isFrozen: false, Object: { canMatch: true } piece }) return null;
        foreach (var template in _easyPatterns)
            if (FitsEasily(map, piece, co, template))
                return template;
        return null;
    }

    private static bool FitsEasily(ZEraseMapBase map, ZEraseElement piece, ZCoordinate co, PatternSet template)
    {
        foreach (var offset in template.template)
            if (map.GetCell(co + offset) is not { isFrozen: false, canSwap: true, Object: { canMatch: true } other } ||
                other.color != piece.color || other.group != piece.group)
                return false;
        return true;
    }
}
