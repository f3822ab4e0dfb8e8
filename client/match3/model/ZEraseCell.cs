using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A cell of the board: the elements in its layers, and what they permit.</summary>
public sealed class ZEraseCell
{
    /// <summary>Counts the pieces that have left their cells. A full board stays full as long as this number doesn't change.</summary>
    internal static int PiecesGone;

    // The elements in the centers of the layers, from top to bottom. They are fields instead of an array, since nearly every rule
    // reads them, often for all cells in each tick.
    private ZEraseElement? _top;
    private ZEraseElement? _piece;
    private ZEraseElement? _ground;

    /// <summary>The elements at the other positions of the three layers. The game places none there.</summary>
    private ZEraseElement?[,]? _sides;

    /// <summary>A placeholder for the missing piece of an empty cell. It is in no layer.</summary>
    private readonly ZEraseElement _empty;
    private readonly ZCoordinate _coordinate;
    private int _blockCount;
    private bool _forceBlock;
    private int _dropDelay;
    private int _rocketTarget;
    private bool _hasJam;
    private bool _canGenJam;
    private bool _canDrop;
    private bool _canSwap;
    private bool _canShuffle;
    private bool _exploreBlock;
    private bool _isFrozen;
    private bool _hideObject;

    public ZEraseCell(int x, int y)
    {
        _coordinate = new ZCoordinate(x, y);
        _empty = ZEraseElementFactory.Create(ZElementName.EMPTY, null, ZCellShape.CENTER);
        _empty.SetCoordinate(_coordinate);
        UpdateState();
    }

    public ZCoordinate coordinate => _coordinate;

    /// <summary>The number of running actions that block the cell.</summary>
    public int BlockCount { get => _blockCount; set => _blockCount = value; }

    /// <summary>Whether a color blast that aims at the cell blocks it, regardless of <see cref="BlockCount"/>.</summary>
    public bool forceBlock => _forceBlock;

    /// <summary>The number of drop steps for which the cell still accepts no piece.</summary>
    public int DropDelay { get => _dropDelay; set => _dropDelay = value; }

    /// <summary>The number of planes that are flying to the cell.</summary>
    public int rocketTarget { get => _rocketTarget; set => _rocketTarget = value; }

    public bool IsBlocked => _forceBlock || _blockCount > 0;
    public bool IsRocketTarget => _rocketTarget > 0;

    /// <summary>Whether the cell has jam. Jam is never removed.</summary>
    public bool hasJam => _hasJam;
    public bool canGenJam => _canGenJam;
    public bool canDrop => _canDrop;
    public bool canSwap => _canSwap;
    public bool canShuffle => _canShuffle;

    /// <summary>Whether blasts end at this cell.</summary>
    public bool exploreBlock => _exploreBlock;
    public bool isFrozen => _isFrozen;
    public bool hideObject => _hideObject;

    /// <summary>The piece: the element in the center of the object layer.</summary>
    public ZEraseElement? Object => _piece;

    public ZEraseElement ObjectOrEmpty => _piece ?? _empty;

    public ZEraseElement? Get(ZElementLayer layer, ZCellShape shape) =>
        shape != ZCellShape.CENTER ? _sides?[(int)layer, (int)shape - 1] : GetCenter(layer);

    private ZEraseElement? GetCenter(ZElementLayer layer) => layer switch
    {
        ZElementLayer.Top => _top,
        ZElementLayer.OBJECT => _piece,
        _ => _ground,
    };

    private void Put(ZElementLayer layer, ZCellShape shape, ZEraseElement? element)
    {
        MatchGrid.BoardChanges++;
        if (shape != ZCellShape.CENTER)
            (_sides ??= new ZEraseElement?[ZElementLayerSort.ZElementLayerCount, 2])[(int)layer, (int)shape - 1] = element;
        else if (layer == ZElementLayer.Top) _top = element;
        else if (layer == ZElementLayer.SAND) _ground = element;
        else
        {
            if (element == null) PiecesGone++;
            _piece = element;
        }
    }

    public ZEraseElement GetOrEmpty(ZElementLayer layer, ZCellShape shape) => Get(layer, shape) ?? _empty;

    public void Set(ZElementLayer layer, ZEraseElement element)
    {
        element.SetCurrentCell(this);
        Put(layer, element.shape, element);
        UpdateBaseAttrState(layer, element);
        UpdateBlastAndJam();
    }

    public ZEraseElement? Remove(ZElementLayer layer, ZCellShape shape)
    {
        var element = Get(layer, shape);
        if (element == null) return null;

        element.SetCurrentCell(null);
        Put(layer, shape, null);
        UpdateState();
        return element;
    }

    /// <summary>Returns the uppermost active element, searching from the top down to a layer.</summary>
    public ZEraseElement? GetTopElement(ZElementLayer endLayer)
    {
        if (_top is { IsActive: true }) return _top;
        if (endLayer >= ZElementLayer.OBJECT && _piece is { IsActive: true }) return _piece;
        return endLayer >= ZElementLayer.SAND && _ground is { IsActive: true } ? _ground : null;
    }

    public ZEraseElement? GetTargetLayerElement(ZElementLayer layer) =>
        Get(layer, ZCellShape.CENTER) is { IsActive: true } element ? element : null;

    /// <summary>Returns the uppermost active element below a layer.</summary>
    public ZEraseElement? GetBottomLayerElement(ZElementLayer topLayer)
    {
        for (var layer = topLayer + 1; layer <= ZElementLayer.SAND; layer++)
            if (GetTargetLayerElement(layer) is { } element)
                return element;
        return null;
    }

    /// <summary>Whether the cell is waiting for a piece.</summary>
    public bool CheckDrop() => _piece == null && _top is not { IsActive: true, forzen: true };

    public bool HasNormalElement() => _piece?.group == ZElementGroup.NORMAL;

    public bool HasSpreadBlockElement()
    {
        foreach (var layer in ZElementLayerSort.AllLayerList)
            if (GetTargetLayerElement(layer) is { SpreadBlock: true })
                return true;
        return false;
    }

    /// <summary>Returns the element that handles a message: the uppermost one that doesn't let the message pass.</summary>
    public ZEraseElement? MsgTarget(string key, ZCellShape shape)
    {
        foreach (var layer in ZElementLayerSort.AllLayerList)
        {
            if (Get(layer, shape) is not { IsActive: true } element) continue;
            var handling = ZMsgUtil.MsgHandleType(element, key);
            if (handling == ZEraseMsgHandleType.DEAL) return element;
            if (handling == ZEraseMsgHandleType.IGNORE) return null;
        }
        return ZMsgUtil.MsgHandleType(_empty, key) == ZEraseMsgHandleType.DEAL ? _empty : null;
    }

    /// <summary>Returns every element that handles a message, including inactive ones.</summary>
    public List<ZEraseElement> MsgTargetAllLayer(string key, ZCellShape shape)
    {
        var targets = new List<ZEraseElement>();
        foreach (var layer in ZElementLayerSort.AllLayerList)
            if (Get(layer, shape) is { } element && ZMsgUtil.MsgHandleType(element, key) == ZEraseMsgHandleType.DEAL)
                targets.Add(element);
        return targets;
    }

    public void SetForceBlock(bool value) => _forceBlock = value;

    /// <summary>Recalculates the cell's state from all of its elements. Placing an element only adds that element's flags.</summary>
    public void UpdateState()
    {
        MatchGrid.BoardChanges++;
        UpdateBlastAndJam();
        _isFrozen = _hideObject = false;
        _canShuffle = _canDrop = _canSwap = true;
        UpdateBaseAttrState(ZElementLayer.Top, _top);
        UpdateBaseAttrState(ZElementLayer.OBJECT, _piece);
        UpdateBaseAttrState(ZElementLayer.SAND, _ground);
    }

    private void UpdateBlastAndJam()
    {
        _canGenJam = GetTopElement(ZElementLayer.OBJECT)?.group is null or ZElementGroup.NORMAL or ZElementGroup.BUBBLE or
            ZElementGroup.MATCH_BOMB or (>= ZElementGroup.LINE_H and <= ZElementGroup.SQUARE_ERASE);
        _exploreBlock = _piece is { IsActive: true, exploreBlock: 2 };
    }

    private void UpdateBaseAttrState(ZElementLayer layer, ZEraseElement? element)
    {
        if (element == null) return;
        if (element.name == ZElementName.JAM) _hasJam = true;
        if (layer == ZElementLayer.SAND || !element.IsActive) return;

        _isFrozen |= element.forzen;
        _hideObject |= element.hide_object;
        _canDrop &= element.canDrop;
        _canSwap &= element.canSwap;
        _canShuffle &= element.canShuffle;
    }
}
