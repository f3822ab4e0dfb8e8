using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Cinderhold;

/// <summary>
/// An element of the board. Its row in the element table describes it; kinds with additional state or a special layout have a
/// subclass.
/// </summary>
public class ZEraseElement
{
    /// <summary>The keys of the numbers that the rules store on an element.</summary>
    public enum CommonIntKey
    {
        /// <summary>1 while the player is swapping or tapping the element.</summary>
        OPERATED = 0,

        /// <summary>The number of the pattern search that last included the element.</summary>
        PARTTEN_CHECK_TURN = 1,

        /// <summary>Not 0 while a match, a swap or a blast is processing the element.</summary>
        MATCHING = 2,
        FALLING = 3,
        GENERATED_THIS_TURN = 4,

        /// <summary>The tick in which the element last landed.</summary>
        FALL_ENDED = 5,
        LEVEL = 6,
        FALLING_SPEED = 7,
        FALLING_LEN = 8,
        COLOR = 9,

        /// <summary>The number of planes that may still aim at the element.</summary>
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

    /// <summary>The view that displays the element; null on a board without graphics.</summary>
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

    /// <summary>The key under which a collector counts. Elements that collect the same kind of piece share a key.</summary>
    public string? CollectKey;
    public int CollectWeight;

    /// <summary>The number of hits that the element can still take.</summary>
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

    /// <summary>The cell that the element's layout starts from.</summary>
    public ZCoordinate coordinate => _coordinate;
    public ZCellShape shape => _shape;
    public ZDropInfo dropInfo => _dropInfo;
    public ZEraseCell? currentCell => _currentCell;
    public bool IsActive { get => _isActive; set => _isActive = value; }
    public bool IgnoreMatchErase => _ignoreMatchErase;

    /// <summary>The parameter that the level gives this element.</summary>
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

    /// <summary>
    /// Places the element on a cell. A large element covers the cells to the right of that cell and above it, row by row.
    /// </summary>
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

    /// <summary>Finds the target of a plane that aims at this element. False when the plane must choose another element.</summary>
    public virtual bool GetSquareEraseCoordinate(ZEraseMap map, out ZEraseElement? target)
    {
        target = this;
        return true;
    }

    public virtual bool GetSquareErasePenetrateNextLayer() => true;

    public virtual bool SquareEraseCanAttack() => true;

    /// <summary>Returns the name of the element's ground. Neighboring elements with the same name share one tiled ground.</summary>
    public virtual string GetGroundLayerName() => _data.GroundLayer;

    public virtual int GetErasePriority() => _data.ErasePriority;

    public virtual int GetEraseNum() => CurrentLevel;

    /// <summary>Returns the middle of the element in board pixels.</summary>
    public virtual Vector2 GetElementMidPos(ZCoordinate target) =>
        Width > 1 || Height > 1 ? ZCoordinate.GetCosMidPos(_coordinates) : _coordinate.ToMapPosition();

    /// <summary>Called when the element replaces another one.</summary>
    public virtual void OnModifyElement(ZEraseElement? oldElement) { }

    /// <summary>Called when the element has landed.</summary>
    public virtual void FallEnd() { }

    /// <summary>Returns the kind of element that this element collects.</summary>
    public virtual ZElementName GetCollectElementName() => ZElementName.EMPTY;

    public virtual bool GetCanOperated() => GetCommonValue(CommonIntKey.OPERATED) == 0;

    /// <summary>Returns all cells that the element covers.</summary>
    public ZCoordinate[] GetCoordinates() => _coordinates;

    /// <summary>Removes the last cell from the cells that the element covers.</summary>
    public void ResetCoordinate() => _coordinates = _coordinates[..^1];

    public string GetGroupString() => ZEraseDefine.GetGroupString(group);

    public int GetCommonValue(CommonIntKey key) => _commonInValues[(int)key];

    public void SetCommonValue(CommonIntKey key, int value)
    {
        if (key == CommonIntKey.MATCHING) MatchGrid.BoardChanges++;
        _commonInValues[(int)key] = value;
    }

    public void SetCurrentCell(ZEraseCell? cell) => _currentCell = cell;

    /// <summary>Changes the element into another kind. Its position and its state are kept.</summary>
    public void ReplaceElement(ZElementName newName)
    {
        if (newName == _elementName) return;
        MatchGrid.BoardChanges++;
        _data = RowOf(newName);
        _elementName = newName;
        view = null;
    }

    /// <summary>
    /// Whether the element accepts a message of this group. An element accepts one message per group, except for messages without a
    /// group and for elements that accept repeated messages.
    /// </summary>
    public bool HandleMsg(uint groupId) => groupId == 0 || RepeatMsg || MsgGroupIdBuffer.Add(groupId);

    /// <summary>Shares another element's record of handled messages: both elements use the same object.</summary>
    protected void ShareHandledGroups(ZEraseElement other) => MsgGroupIdBuffer = other.MsgGroupIdBuffer;

    public void SetMask(bool show)
    {
        if (view != null) view.SetAlpha(show ? 1 : 0.94f);
    }

    public int GetRealEraseLevel(int eraseLevel) => Math.Min(CurrentLevel, eraseLevel);

    /// <summary>Subtracts hits and returns how many were subtracted.</summary>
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
