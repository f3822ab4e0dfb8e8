using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>The spawners of a page, and the assignment of spawners to cells.</summary>
public sealed class ZEraseElementCreator
{
    private static readonly ZElementName[] _elementNames =
        [ZElementName.JAM_BAG1, ZElementName.JAM_BAG2, ZElementName.JAM_BAG3];

    private static readonly ZElementName[] _usualColors =
        [ZElementName.NORMAL_A, ZElementName.NORMAL_B, ZElementName.NORMAL_D, ZElementName.NORMAL_E];

    private readonly List<CreatorItem> _creators;
    private readonly CreatorNormal? _magicBoxCreator;
    private readonly CreatorCollection _collectionCreator;
    private readonly Dictionary<ZCoordinate, int> _genPositions;
    private readonly HashSet<ZCoordinate> _collectionGenPositions;

    /// <summary>The pieces that still fall into each column before its spawner makes any.</summary>
    private readonly Queue<ZElementName>[] _prePlacedElements;

    /// <summary>The y coordinate of the uppermost spawn cell in each column.</summary>
    private readonly int[] _topGenRow;

    /// <summary>The colors that the spawners of this page give.</summary>
    private readonly ZElementName[] _colors;

    /// <summary>The number of jam bags that can still appear; negative for no limit.</summary>
    private int _jamBagCountLimit;

    public ZEraseElementCreator(ZEraseMapData data)
    {
        _creators = [.. data.creators.Select(creator => new CreatorNormal(creator))];
        _collectionCreator = new CreatorCollection(data.collectionTarget);
        if (data.magicBoxCreator is { elements.Count: > 0 }) _magicBoxCreator = new CreatorNormal(data.magicBoxCreator);
        _genPositions = data.genPositions.ToDictionary(pos => new ZCoordinate(pos.x, pos.y), pos => pos.creator);
        _collectionGenPositions = [.. data.collectionTarget.genPos];
        _jamBagCountLimit = data.jamBagCountLimit;

        string[] colors =
        [
            .. from spawner in _genPositions.Values.Append(0).Distinct()
               from row in data.creators[spawner].elements
               where row.v > 0 && ZEraseMapData.IsNormal(row.k)
               select row.k,
        ];
        _colors = colors.Length > 0 ? [.. colors.Distinct().Select(Enum.Parse<ZElementName>)] : _usualColors;

        _prePlacedElements = new Queue<ZElementName>[data.width];
        _topGenRow = new int[data.width];
        for (int x = 0; x < data.width; x++)
        {
            _prePlacedElements[x] = new(x < data.prePlacedElement.Count ? data.prePlacedElement[x].GetElements() : []);
            _topGenRow[x] = _genPositions.Keys.Where(co => co.x == x).Select(co => co.y).DefaultIfEmpty(-1).Max();
        }
    }

    public List<CreatorItem> creators => _creators;
    public CreatorCollection collectionCreator => _collectionCreator;
    public Dictionary<ZCoordinate, int> genPositions => _genPositions;

    /// <summary>
    /// Whether a color takes the place of each new special piece. The bonus sets off all special pieces, so it would never end if
    /// more of them kept coming.
    /// </summary>
    public bool GivesOnlyColors { get; set; }

    public bool HasJelly => _creators.Exists(creator => creator.hasJelly);

    public bool IsGenPosition(ZCoordinate co) => _genPositions.ContainsKey(co);

    public bool IsCollectionGenPosition(ZCoordinate co) => _collectionGenPositions.Contains(co);

    // Returns the spawner of a cell. Cells without their own spawner use the first one.
    private CreatorItem CreatorOf(ZCoordinate co) => _creators[_genPositions.GetValueOrDefault(co)];

    /// <summary>Chooses the element for a random cell at the start of the battle.</summary>
    public ZElementName InitElement(ZEraseMapBase map, ZCoordinate co)
    {
        var creator = CreatorOf(co);
        if (creator.creatorType == CreatorType.Special) creator = _creators[0];
        return creator.RollName(map);
    }

    /// <summary>
    /// Chooses the piece that appears in a spawn cell, and returns the spawner that made it; null for a piece that the level has
    /// lined up.
    /// </summary>
    public ZElementName DropElement(ZEraseMapBase map, ZCoordinate co, out CreatorItem? creator)
    {
        creator = null;
        if (co.y == _topGenRow[co.x] && _prePlacedElements[co.x].TryDequeue(out var placed) && ZEraseDefine.IsFixedElement(placed))
            return placed;

        ForgetJamBagsWhenUsedUp();
        creator = CreatorOf(co);
        return CountJamBags(Allowed(creator.RollName(map)));
    }

    private ZElementName Allowed(ZElementName name) =>
        GivesOnlyColors && name is ZElementName.MATCH_BOMB or (>= ZElementName.LINE_H and <= ZElementName.SQUARE_ERASE)
            ? ZEraseRandom.RandomElement(_colors)
            : name;

    /// <summary>Returns the frost that comes with a new normal piece, or no element.</summary>
    public ZElementName RollJelly(ZCoordinate co) => CreatorOf(co).RollJelly();

    /// <summary>Chooses the content of a gift box.</summary>
    public ZElementName GiftBoxDrop(ZEraseMapBase map)
    {
        if (_magicBoxCreator == null) throw new InvalidOperationException("The level has gift boxes but nothing to put in them");
        ForgetJamBagsWhenUsedUp();
        return CountJamBags(_magicBoxCreator.RollName(map));
    }

    private void ForgetJamBagsWhenUsedUp()
    {
        if (_jamBagCountLimit != 0) return;
        foreach (var creator in _creators) creator.ClearElementWeight(_elementNames);
    }

    private ZElementName CountJamBags(ZElementName name)
    {
        if (Array.IndexOf(_elementNames, name) >= 0) _jamBagCountLimit--;
        return name;
    }
}
