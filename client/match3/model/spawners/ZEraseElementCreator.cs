using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>All spawners of a page, and which cell uses which.</summary>
public sealed class ZEraseElementCreator
{
    private static readonly ZElementName[] _elementNames =
        [ZElementName.JAM_BAG1, ZElementName.JAM_BAG2, ZElementName.JAM_BAG3];

    private readonly List<CreatorItem> _creators;
    private readonly CreatorNormal? _magicBoxCreator;
    private readonly CreatorCollection _collectionCreator;
    private readonly Dictionary<ZCoordinate, int> _genPositions;
    private readonly HashSet<ZCoordinate> _collectionGenPositions;

    /// <summary>For each column what still falls into it before its spawner has its turn.</summary>
    private readonly Queue<ZElementName>[] _prePlacedElements;

    /// <summary>The height of each column's uppermost spawn cell.</summary>
    private readonly int[] _topGenRow;

    /// <summary>How many jam bags may still come; below 0 for any number.</summary>
    private int _jamBagCountLimit;

    public ZEraseElementCreator(ZEraseMapData data)
    {
        _creators = [.. data.creators.Select(creator => new CreatorNormal(creator))];
        _collectionCreator = new CreatorCollection(data.collectionTarget);
        if (data.magicBoxCreator is { elements.Count: > 0 }) _magicBoxCreator = new CreatorNormal(data.magicBoxCreator);
        _genPositions = data.genPositions.ToDictionary(pos => new ZCoordinate(pos.x, pos.y), pos => pos.creator);
        _collectionGenPositions = [.. data.collectionTarget.genPos];
        _jamBagCountLimit = data.jamBagCountLimit;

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

    public bool HasJelly => _creators.Exists(creator => creator.hasJelly);

    public bool IsGenPosition(ZCoordinate co) => _genPositions.ContainsKey(co);

    public bool IsCollectionGenPosition(ZCoordinate co) => _collectionGenPositions.Contains(co);

    // A cell without a spawner of its own uses the first.
    private CreatorItem CreatorOf(ZCoordinate co) => _creators[_genPositions.GetValueOrDefault(co)];

    /// <summary>What the level's random cell holds at the start.</summary>
    public ZElementName InitElement(ZEraseMapBase map, ZCoordinate co)
    {
        var creator = CreatorOf(co);
        if (creator.creatorType == CreatorType.Special) creator = _creators[0];
        return creator.RollName(map);
    }

    /// <summary>The piece that falls in at a spawn cell, and the spawner that made it; none for one the level has
    /// lined up.</summary>
    public ZElementName DropElement(ZEraseMapBase map, ZCoordinate co, out CreatorItem? creator)
    {
        creator = null;
        if (co.y == _topGenRow[co.x] && _prePlacedElements[co.x].TryDequeue(out var placed) && ZEraseDefine.IsFixedElement(placed))
            return placed;

        ForgetJamBagsWhenUsedUp();
        creator = CreatorOf(co);
        return CountJamBags(creator.RollName(map));
    }

    /// <summary>The jelly that comes with a new normal piece, or none.</summary>
    public ZElementName RollJelly(ZCoordinate co) => CreatorOf(co).RollJelly();

    /// <summary>What is in a gift box.</summary>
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
