using System;
using System.Collections.Generic;
using ZGame;

namespace Cinderhold;

/// <summary>A page of the board during a battle: its cells, its spawners and the settings of its level.</summary>
public sealed partial class ZEraseMap : ZEraseMapBase
{
    private const int MostNewTries = 20;

    /// <summary>Whether the page is shuffled automatically when no move is left.</summary>
    public readonly bool _isOpenAutoShuffle;

    /// <summary>Whether spawners make new pieces.</summary>
    public readonly bool _isGenNewUnit;
    public readonly bool _isMainPage;

    private readonly int _dropDirection;
    private readonly bool _isComposeTNT;
    private readonly bool _isUsePrompt;
    private readonly List<ZCoordinate> _collectPoints;
    private readonly int _mouseRefresh;
    private readonly ZEraseElementCreator _creator;
    private readonly bool[] _groupSample = new bool[ZEraseDefine.ZElementGroupCount];
    private readonly Dictionary<ZCoordinate, ZCoordinate> _wormHoleConnect = [];
    private readonly ZMapUtil<int> _itemGenWeight;
    private readonly ZMapUtil<int> _autoSelectWeight;
    private readonly ZMapUtil<int> _collectionGenWeight;
    private readonly ZMapUtil<int> _giftBoxGenWeight;

    /// <exception cref="LevelException">The level cannot be played.</exception>
    public ZEraseMap(ZEraseMapData data, bool isMainPage)
    {
        LevelCheck.Require(data);

        InitMap(data.width, data.height);
        _collectPoints = data.collectionTarget.collectPos;
        _creator = new ZEraseElementCreator(data);
        _mapDropState = new ZMapUtil<ZCellDropState>(data.width, data.height, ZCellDropState.UNKNOW);
        _isMainPage = isMainPage;
        _isGenNewUnit = data.levelProperty.isGenNewUnit;
        _isOpenAutoShuffle = data.levelProperty.isAutoShuffle;
        _dropDirection = data.levelProperty.dropDirection;
        _isComposeTNT = data.levelProperty.isComposeTNT;
        _isUsePrompt = data.levelProperty.isUsePrompt;

        BuildLayers(data);

        CountCollections();
        foreach (var hole in data.wormHole) _wormHoleConnect.Add(hole.to, hole.from);
        TieRopes([.. data.ropeList]);
        _mouseRefresh = data.mouseRefreshCount;
        _itemGenWeight = Weights(data.itemBoosterConfig);
        _autoSelectWeight = Weights(data.cellWeightConfig);
        _collectionGenWeight = Weights(data.collectionWeightConfig);
        _giftBoxGenWeight = Weights(data.giftBoxWeightConfig);

        if (_isOpenAutoShuffle && !HasPossibleMove()) Shuffle(false);
    }

    /// <summary>Whether the special pieces that matches make stay on the board.</summary>
    public bool IsConposeTNT => _isComposeTNT;

    /// <summary>Whether hints are shown. On a page without hints, the time limit does not run either.</summary>
    public bool IsUsePrompt => _isUsePrompt;

    /// <summary>The side from which new pieces come.</summary>
    public ZDirection dropDirection => MapDropDirection(_dropDirection);
    public ZEraseElementCreator creator => _creator;

    /// <summary>The cells in which birds and penguins are collected.</summary>
    public List<ZCoordinate> collectPoints => _collectPoints;

    /// <summary>Maps the exit of each worm hole to its entrance.</summary>
    public Dictionary<ZCoordinate, ZCoordinate> wormHoleConnect => _wormHoleConnect;
    public bool hasWormHole => _wormHoleConnect.Count > 0;

    /// <summary>The number of mice that look out of their holes at the same time.</summary>
    public int currentMouseRefresh => _mouseRefresh;

    public static ZDirection MapDropDirection(int levelValue) => levelValue switch
    {
        0 => ZDirection.NONE,
        1 => ZDirection.RIGHT,
        2 => ZDirection.LEFT,
        4 => ZDirection.TOP,
        _ => ZDirection.BOTTOM,
    };

    public int CountElementOfGroup(ZElementGroup group, ZElementLayer layer) => Count(layer, element => element.group == group);

    public int CountElementOfName(ZElementName name, ZElementLayer layer) => Count(layer, element => element.name == name);

    private int Count(ZElementLayer layer, Predicate<ZEraseElement> counts)
    {
        int count = 0;
        foreach (var cell in _cells)
            if (cell?.Get(layer, ZCellShape.CENTER) is { } element && counts(element))
                count++;
        return count;
    }

    public int GetAutoSelectWeight(int x, int y) => _autoSelectWeight.Get(x, y);
    public int GetCollectionGenWeight(int x, int y) => _collectionGenWeight.Get(x, y);
    public int GetGiftBoxGenWeight(int x, int y) => _giftBoxGenWeight.Get(x, y);

    /// <summary>Finds the entrance of the worm hole that ends in a cell.</summary>
    public bool GetHoleHead(ZCoordinate exit, out ZCoordinate head) => _wormHoleConnect.TryGetValue(exit, out head);

    public bool IsGenPosition(ZCoordinate co) => _creator.IsGenPosition(co);

    /// <summary>Whether the level file placed an element of this group.</summary>
    public bool HasElementGroupByInit(ZElementGroup group) => _groupSample[(int)group];

    private void BuildLayers(ZEraseMapData data)
    {
        ZEraseMapData.LayerData? objects = null;
        foreach (var entry in data.layers)
        {
            var layer = GameUtils.ParseEnum<ZElementLayer>(entry.layer);
            if (layer == ZElementLayer.OBJECT) objects = entry;
            else BuildLayer(layer, entry);
        }
        BuildObjectLayer(objects!);
    }

    private void BuildLayer(ZElementLayer layer, ZEraseMapData.LayerData data)
    {
        var names = data.GetElements();
        for (int x = 0; x < _width; x++)
            for (int y = 0; y < _height; y++)
                if (ZEraseDefine.IsFixedElement(names[x + y * _width]))
                    PlaceFixedElement(new ZCoordinate(x, y), names[x + y * _width], ParamAt(data, x, y), layer);
    }

    private void BuildObjectLayer(ZEraseMapData.LayerData data)
    {
        var names = data.GetElements();
        for (int x = 0; x < _width; x++)
            for (int y = 0; y < _height; y++)
            {
                var co = new ZCoordinate(x, y);
                var name = names[x + y * _width];
                if (name == ZElementName.AIR) _airCells.Add(co);
                if (!ZEraseDefine.HasCell(name)) RemoveCell(co);
                else if (ZEraseDefine.IsFixedElement(name)) PlaceFixedElement(co, name, ParamAt(data, x, y), ZElementLayer.OBJECT);
            }

        // Random pieces are chosen last, so that the spawner can see all pieces that they could match with.
        for (int x = 0; x < _width; x++)
            for (int y = 0; y < _height; y++)
                if (names[x + y * _width] == ZElementName.RANDOM)
                    PlaceRandomElement(new ZCoordinate(x, y));
    }

    private string? ParamAt(ZEraseMapData.LayerData data, int x, int y) =>
        data.eleParams.Length > 0 ? data.eleParams[x + y * _width] : null;

    private void PlaceFixedElement(ZCoordinate co, ZElementName name, string? param, ZElementLayer layer)
    {
        if (GetElement(co, layer, ZCellShape.CENTER) != null) return;

        var element = ZEraseElementFactory.Create(name, param, ZCellShape.CENTER);
        element.SetCoordinate(co);
        foreach (var covered in element.GetCoordinates()) SetElement(covered, element, false);
        _groupSample[(int)element.group] = true;
    }

    private void PlaceRandomElement(ZCoordinate co)
    {
        var piece = Roll();
        if (piece.layer != ZElementLayer.OBJECT) return;
        for (int tries = 0; tries < MostNewTries && ZPatternUtil.HasEasyPattern(this, co); tries++) piece = Roll();

        if (piece.group != ZElementGroup.NORMAL) return;
        var jelly = _creator.RollJelly(co);
        if (jelly == ZElementName.NULL || !ZMapPickUtil.IsUncovered(this, co)) return;
        _groupSample[(int)Set(jelly).group] = true;

        ZEraseElement Roll() => Set(_creator.InitElement(this, co));

        ZEraseElement Set(ZElementName name)
        {
            var element = ZEraseElementFactory.Create(name, null, ZCellShape.CENTER);
            SetElement(co, element, true);
            return element;
        }
    }

    // The page copies the list of ropes, because cut ropes are removed from it and the level may be played again.
    private void TieRopes(List<ZEraseMapData.RopeData> ropes)
    {
        foreach (var rope in ropes)
            foreach (var co in rope.ropeCells)
                if (GetCell(co)?.Object is ZEraseRopeElement part)
                    part.Init(rope.color, ropes, this);
    }

    private void CountCollections()
    {
        var spawner = _creator.collectionCreator;
        if (!spawner.isEnable) return;
        spawner.AddDrops(CountElementOfGroup(ZElementGroup.COLLECTION, ZElementLayer.OBJECT) +
            CountElementOfGroup(ZElementGroup.COLLECTION_GEN, ZElementLayer.OBJECT));
    }

    private ZMapUtil<int> Weights(ZEraseMapData.ItemBoosterConfig config)
    {
        var weights = new ZMapUtil<int>(_width, _height, config.normal);
        foreach (var co in config.special1Cells) weights.Set(co.x, co.y, config.special1);
        foreach (var co in config.special2Cells) weights.Set(co.x, co.y, config.special2);
        return weights;
    }
}
