using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Cinderhold;

/// <summary>A thing on the board. What it is comes from its row of the element table; kinds with a state or a layout of
/// their own derive from it.</summary>
public class ZEraseElement
{
    /// <summary>Numbers that the rules keep on an element.</summary>
    public enum CommonIntKey
    {
        /// <summary>1 while the player swaps or taps it.</summary>
        OPERATED = 0,

        /// <summary>The pattern search that last claimed it.</summary>
        PARTTEN_CHECK_TURN = 1,

        /// <summary>Not 0 while a match, a swap or a blast holds it.</summary>
        MATCHING = 2,
        FALLING = 3,
        GENERATED_THIS_TURN = 4,

        /// <summary>The tick at which it last landed.</summary>
        FALL_ENDED = 5,
        LEVEL = 6,
        FALLING_SPEED = 7,
        FALLING_LEN = 8,
        COLOR = 9,

        /// <summary>How many planes it is still worth.</summary>
        SQUARE = 10,
    }

    public sealed class ZEraseElementEqualComparer : IEqualityComparer<ZEraseElement>
    {
        public bool Equals(ZEraseElement? a, ZEraseElement? b) => a?._id == b?._id;
        public int GetHashCode(ZEraseElement e) => e._id;
    }

    [InlineArray(11)]
    private struct CommonValues
    {
        private int _first;
    }

    public const int MSG_BUFFER_COUNT = 10;

    public static readonly ZEraseElementEqualComparer EqualityComparer = new();

    private static int _Id;

    /// <summary>What shows it; none on a board without pictures.</summary>
    public ZEraseElementView? view;

    protected ZCoordinate _coordinate;
    protected ZCoordinate[] _coordinates = [];
    protected string? _param;

    private readonly int _id;
    private readonly ZCellShape _shape;
    private readonly ZDropInfo _dropInfo = new();
    private HandledGroups MsgGroupIdBuffer = new();
    private ZElementName _elementName;
    private ZTableM3Element.Entry _data;
    private ZEraseCell? _currentCell;
    private bool _isActive = true;
    private bool _ignoreMatchErase;
    private CommonValues _commonInValues;

    /// <summary>What a collector collects under; elements that collect the same share it.</summary>
    public string? CollectKey;
    public int CollectWeight;

    /// <summary>The hits it still takes.</summary>
    public int CurrentLevel;
    public int InitLevel;

    public ZEraseElement(ZElementName name, string? eleParam, ZCellShape shape)
    {
        _data = RowOf(name);
        _id = _Id++;
        _elementName = name;
        _shape = shape;
        _param = eleParam;
        CurrentLevel = _data.Level;
        SetCommonValue(CommonIntKey.LEVEL, _data.Level);
        SetCommonValue(CommonIntKey.SQUARE, _data.Level);
    }

    public static void ResetStatic() => _Id = 0;

    public int id => _id;
    public ZElementName name => _elementName;

    /// <summary>The cell it is laid out from.</summary>
    public ZCoordinate coordinate => _coordinate;
    public ZCellShape shape => _shape;
    public ZDropInfo dropInfo => _dropInfo;
    public ZEraseCell? currentCell => _currentCell;
    public bool IsActive { get => _isActive; set => _isActive = value; }
    public bool IgnoreMatchErase => _ignoreMatchErase;

    /// <summary>What the level says about this one element.</summary>
    public string? param
    {
        get => _param;
        set => _param = value;
    }

    public ZTableM3Element.Entry cfg => _data;
    public ZElementGroup group => _data.Group;
    public ZElementLayer layer => _data.Layer;
    public int color => _data.EraseColor;
    public int MaxLevel => _data.Level;
    public string resource => _data.Resource;
    public string groundLayer => _data.GroundLayer;
    public string template => _data.Template;
    public int exploreBlock => _data.ExploreBlock;
    public bool canDrop => _data.CanDrop == 1;
    public bool canMatch => _data.CanMatch == 1;
    public bool canSwap => _data.CanSwap == 1;
    public bool canErase => _data.CanErase == 1;
    public bool canShuffle => _data.CanShuffle == 1;
    public bool forzen => _data.Frozen == 1;
    public bool hide_object => _data.HideObject == 1;
    public bool pass_same_level_msg => _data.PassSameLevelMsg == 1;
    public bool pass_neighbor_msg => _data.PassNeighborMsg == 1;
    public bool SpreadBlock => _data.SpreadBlock == 1;
    public bool canSelected => _data.CanSelect == 1;
    public bool RepeatMsg => _data.RepeatMsg == 1;

    /// <summary>Puts it on a cell. A large element covers the cells from there to the right and upwards, row by row.</summary>
    public virtual void SetCoordinate(ZCoordinate co)
    {
        _coordinate = co;
        int width = Width, height = Height;
        if (_coordinates.Length != width * height) _coordinates = new ZCoordinate[width * height];
        for (int i = 0; i < _coordinates.Length; i++) _coordinates[i] = new ZCoordinate(co.x + i % width, co.y + i / width);
    }

    public virtual int Width
    {
        get => _data.Width;
        set { }
    }

    public virtual int Height
    {
        get => _data.Height;
        set { }
    }

    /// <summary>Where a plane that aims at this element really lands; false when it must look elsewhere.</summary>
    public virtual bool GetSquareEraseCoordinate(ZEraseMap map, out ZEraseElement? target)
    {
        target = this;
        return true;
    }

    public virtual bool GetSquareErasePenetrateNextLayer() => true;

    public virtual bool SquareEraseCanAttack() => true;

    /// <summary>Elements that give the same name share one tiled ground.</summary>
    public virtual string GetGroundLayerName() => _data.GroundLayer;

    public virtual int GetErasePriority() => _data.ErasePriority;

    public virtual int GetEraseNum() => CurrentLevel;

    /// <summary>The middle of the element in pixels of the board.</summary>
    public virtual Vector2 GetElementMidPos(ZCoordinate target) =>
        Width > 1 || Height > 1 ? ZCoordinate.GetCosMidPos(_coordinates) : _coordinate.ToMapPosition();

    /// <summary>It takes the place of another element.</summary>
    public virtual void OnModifyElement(ZEraseElement? oldElement) { }

    /// <summary>Its fall has ended.</summary>
    public virtual void FallEnd() { }

    /// <summary>What it collects.</summary>
    public virtual ZElementName GetCollectElementName() => ZElementName.EMPTY;

    public virtual bool GetCanOperated() => GetCommonValue(CommonIntKey.OPERATED) == 0;

    /// <summary>Every cell it covers.</summary>
    public ZCoordinate[] GetCoordinates() => _coordinates;

    /// <summary>Gives up the last cell it covers.</summary>
    public void ResetCoordinate() => _coordinates = _coordinates[..^1];

    public string GetGroupString() => ZEraseDefine.GetGroupString(group);

    public int GetCommonValue(CommonIntKey key) => _commonInValues[(int)key];

    public void SetCommonValue(CommonIntKey key, int value)
    {
        if (key == CommonIntKey.MATCHING) MatchGrid.BoardChanges++;
        _commonInValues[(int)key] = value;
    }

    public void SetCurrentCell(ZEraseCell? cell) => _currentCell = cell;

    /// <summary>Becomes another kind in place. Where it stands and what it went through stays.</summary>
    public void ReplaceElement(ZElementName newName)
    {
        if (newName == _elementName) return;
        MatchGrid.BoardChanges++;
        _data = RowOf(newName);
        _elementName = newName;
        view = null;
    }

    /// <summary>Whether it takes a message of this group. An effect reaches each element once, apart from messages
    /// without a group and elements that take every one.</summary>
    public bool HandleMsg(uint groupId) => groupId == 0 || RepeatMsg || MsgGroupIdBuffer.Add(groupId);

    /// <summary>Goes on with another element's record of handled messages, the very same object.</summary>
    protected void ShareHandledGroups(ZEraseElement other) => MsgGroupIdBuffer = other.MsgGroupIdBuffer;

    public void SetMask(bool show)
    {
        if (view != null) view.SetAlpha(show ? 1 : 0.94f);
    }

    public int GetRealEraseLevel(int eraseLevel) => Math.Min(CurrentLevel, eraseLevel);

    /// <summary>Takes hits off and tells how many it was.</summary>
    public int ApplyEraseLevel(int eraseLevel)
    {
        int taken = GetRealEraseLevel(eraseLevel);
        CurrentLevel -= taken;
        return taken;
    }

    public void LockMatchErase(bool ignore)
    {
        MatchGrid.BoardChanges++;
        _ignoreMatchErase = ignore;
    }

    private static ZTableM3Element.Entry RowOf(ZElementName name) =>
        ZTableManager.Instance.GetM3ElementByID(name) ??
        throw new InvalidOperationException($"m3_element has no row for {name}: the element cannot be made");
}
