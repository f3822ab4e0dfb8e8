/*
 * Shows the edited map as a battle board and adds text labels for spawners, ropes, collection
 * marks and worm holes. OnCreated builds the roots under the grid; InitMap then takes the size
 * from the map, prepares grid, ground and marker maps, and moves the roots to the board's corner.
 * The label methods need InitMap first, because Key uses _width to turn a cell into a dictionary
 * key. The model is changed by the controller, which then calls these methods to bring the view up
 * to date.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

/// <summary>The board of a battle, with additional labels and markers for the designer.</summary>
public partial class ZEditorEraseMapBoard : ZEraseMapBoard
{
    private const int HalfCell = ZEraseDefine.CELL_SIZE / 2, LabelOffset = 40, LabelOrder = 1000;

    private int _width, _height;
    private Transform _editorRoot = null!, _itemBoosterRoot = null!, _cellWeightRoot = null!;
    private Transform _collectionWeightRoot = null!, _giftBoxWeightRoot = null!, _introCellRoot = null!;
    /// <summary>
    /// Views by Key, at most one per cell in each dictionary. Separate dictionaries let a cell
    /// carry several kinds of label at once.
    /// </summary>
    private readonly Dictionary<int, Transform> _dropViews = [], _spcialDropViews = [], _ropeViews = [];
    private readonly Dictionary<int, Transform> _collectionDropViews = [], _collectPointViews = [];
    private readonly Dictionary<int, Transform> _entranceViews = [], _exitViews = [];

    /// <summary>
    /// Builds a new array on each access, so it must be read after OnCreated has set the roots.
    /// </summary>
    private Transform[] Roots =>
        [_editorRoot, _cellWeightRoot, _itemBoosterRoot, _collectionWeightRoot, _giftBoxWeightRoot, _introCellRoot];

    public void InitMap(ZEditorEraseMap eraseMap)
    {
        (_width, _height) = (eraseMap.width, eraseMap.height);
        if (input != null)
        {
            input.Init(_width, _height);
            input.RegisterGesture(ZGestureRecognizer2d.GestureType.TAP, ZGestureRecognizer2d.GestureType.SLIDE);
        }
        currentMapGrid.InitRoot(_width, _height);
        currentMapGrid.groundView.InitEditorMap(eraseMap);
        // Needs _width and _height, which size the marker maps.
        InitMarkers();
        // Lies half the board's extent from the grid's position in x and y: 9 columns give 9 half
        // cells to the left.
        var corner = currentMapGrid.Transform.LocalPosition - new Vector3(_width * HalfCell, _height * HalfCell, 1);
        foreach (var root in Roots) root.LocalPosition = corner;
    }

    /// <summary>
    /// Updates the ground; _width, _height and the label keys stay as InitMap set them.
    /// </summary>
    public void SyncMapSize(ZEditorEraseMap eraseMap) => currentMapGrid.groundView.SyncEditorGround(eraseMap);

    public void SyncCell(ZEditorEraseMap eraseMap, ZCoordinate co) => currentMapGrid.groundView.SyncEditorGround(eraseMap, co);

    /// <summary>
    /// Sets the scale at which the board fills its area, multiplied by a factor. Boards with more than nine cells in a direction
    /// are scaled down.
    /// </summary>
    public void Zoom(float factor) =>
        ResetCheckerBoardScale(factor * ZEraseDefine.DEFAULT_MAP_W / Math.Max(ZEraseDefine.DEFAULT_MAP_W, Math.Max(_width, _height)));

    /// <summary>Returns the center of a cell in pixels of the screen, from the lower left.</summary>
    public Vector2 ScreenPlaceOf(ZCoordinate co) => UIManager.instance!.uiCamera.WorldToScreen(Coordinate2WordPos(co)).XY();

    /// <summary>
    /// Uses offset.y alone; x and z become 0. Labels and squares move along, since their roots are
    /// children of the grid.
    /// </summary>
    public void UpdateOffset(ZCoordinate offset) =>
        currentMapGrid.Transform.LocalPosition = new Vector3(0, offset.y * ZEraseDefine.CELL_SIZE, 0);

    /// <param name="eles">The elements whose icons a special spawner shows.</param>
    public void SetDrop(ZCoordinate co, int index, CreatorType type, IEnumerable<ZElementName>? eles)
    {
        // Removing first makes a repeated call replace the views, and makes index -1 a plain
        // removal, which RemoveDrop relies on.
        Remove(_dropViews, co);
        Remove(_spcialDropViews, co);
        if (index == -1) return;
        // Special types number their spawners in blocks of Default_Drop_COUNT, and the label shows
        // the place within the block: for a type of value 2, index 2 * Default_Drop_COUNT + 3 is
        // shown as 3 after the type's name.
        string text = type == CreatorType.Default ? $"drop{index}" : $"{type}{index - ZEraseDefine.Default_Drop_COUNT * (int)type}";
        _dropViews[Key(co)] = CreateLabel(text, _editorRoot, Coordinate2Pos(co), LabelOffset);
        if (type != CreatorType.Default) _spcialDropViews[Key(co)] = CreateSpecialGenPos(eles ?? [], _editorRoot, co);
    }

    /// <summary>Shows the ropes that pass through a cell, and the position of the cell in each.</summary>
    public void SetRope(ZCoordinate co, List<int>? ropeIndex, List<int>? cellIndex)
    {
        Remove(_ropeViews, co);
        // RemoveRope passes null for both lists to clear the label.
        if (ropeIndex == null || cellIndex == null) return;
        // The lists are parallel: ropes 0 and 2 with positions 4 and 1 give (0,4)(2,1) after the
        // prefix.
        string text = "绳子" + string.Concat(ropeIndex.Zip(cellIndex, (rope, at) => $"({rope},{at})"));
        _ropeViews[Key(co)] = CreateLabel(text, _editorRoot, Coordinate2Pos(co), LabelOffset);
    }

    public void SetCollectionDrop(ZCoordinate co, bool value) => SetFlagLabel(_collectionDropViews, co, "掉落 start", value);

    public void SetCollectPoint(ZCoordinate co, bool value) => SetFlagLabel(_collectPointViews, co, "收集点 end", value);

    public void AddWormHoleLabel(ZCoordinate co, bool isHead, int index)
    {
        // Two dictionaries and two offsets, so a cell that is both entrance and exit shows both
        // labels. The index counts from 0 and the text from 1, so index 0 reads "in 1".
        var views = isHead ? _entranceViews : _exitViews;
        Remove(views, co);
        views[Key(co)] = CreateLabel($"{(isHead ? "in" : "out")} {index + 1}", _editorRoot, Coordinate2Pos(co), isHead ? -28 : 8);
    }

    /// <summary>
    /// The call does not say which end the cell held, so both dictionaries are cleared.
    /// </summary>
    public void RemoveWormHoleLabels(ZCoordinate co)
    {
        Remove(_entranceViews, co);
        Remove(_exitViews, co);
    }

    public Transform CreateRoot(string name) => Child(name, currentMapGrid.Transform, Vector3.Zero).Transform;

    /// <summary>
    /// Returns the label's transform. The plate is its child, so destroying the label's object
    /// takes the plate along.
    /// </summary>
    public Transform CreateLabel(string txt, Transform parent, Vector2 position, int offset)
    {
        var label = Child(txt, parent, new Vector3(position.X, position.Y + offset, 20)).AddComponent<TextRenderer>();
        label.Text = txt;
        label.Style = FontStyle.Bold;
        label.Size = 24;
        label.Color = Color.Black;
        (label.SortingLayerName, label.SortingOrder) = ("UponGameUI", LabelOrder);

        // Black text would not be readable on the dark background.
        var plate = Child("plate", label.Transform, Vector3.Zero).AddComponent<SpriteRenderer>();
        plate.Sprite = WhiteSprite;
        plate.Color = EditorLook.Bone.WithAlpha(0.7f);
        plate.SortingLayerName = "UponGameUI";
        // One below the text, so the plate is drawn behind it.
        plate.SortingOrder = LabelOrder - 1;
        // Extent depends on text, style and size, so those must be set before. WhiteSprite is
        // CELL_SIZE units wide, so the division turns a size into a scale: an extent of 48 gives a
        // plate 60 units wide.
        plate.Transform.LocalScale = new Vector3((label.Extent + new Vector2(12, 0)) / ZEraseDefine.CELL_SIZE, 1);
        return label.Transform;
    }

    /// <summary>
    /// Places the mark half a cell above the cell's position. The returned transform is the handle
    /// by which SetDrop later removes it.
    /// </summary>
    public Transform CreateSpecialGenPos(IEnumerable<ZElementName> eles, Transform parent, ZCoordinate co)
    {
        var mark = ZResourceManager.Instance.CreateSync<SceneObject>("Match3/Templates/Element/" + "SpecialCreator", true)!;
        mark.Transform.SetParent(parent, keepWorldPlacement: false);
        mark.Transform.LocalPosition = new Vector3(Coordinate2Pos(co) + new Vector2(0, HalfCell), 0);
        mark.SetActive(true);
        mark.GetComponent<ZEraseSpecialCreatorView>()!.Init(eles);
        return mark.Transform;
    }

    /// <summary>
    /// The roots must exist before InitMap positions them and before a label is created.
    /// </summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        _editorRoot = CreateRoot("editor_root");
        _cellWeightRoot = CreateRoot("cellWeight_root");
        _itemBoosterRoot = CreateRoot("itemGen_root");
        _collectionWeightRoot = CreateRoot("collectionWeight_root");
        _giftBoxWeightRoot = CreateRoot("giftBoxWeight_root");
        _introCellRoot = CreateRoot("introCell_root");

        // The editor has a plain background; the backdrop of a level is shown only when it is played.
        Transform.Find("BgMask")!.SceneObject.SetActive(false);
    }

    /// <summary>
    /// Numbers the cells row by row: with a width of 9, cell (3,2) gives 2 * 9 + 3 = 21. Keys are
    /// unique while x is from 0 to _width - 1; (9,1) would share 18 with (0,2).
    /// </summary>
    private int Key(ZCoordinate co) => co.y * _width + co.x;

    private void SetFlagLabel(Dictionary<int, Transform> views, ZCoordinate co, string text, bool value)
    {
        // The text of a flag is fixed, so an existing label is kept instead of being built again.
        if (!value) Remove(views, co);
        else if (!views.ContainsKey(Key(co))) views[Key(co)] = CreateLabel(text, _editorRoot, Coordinate2Pos(co), -LabelOffset);
    }

    /// <summary>
    /// Does nothing for a cell without a view, so callers need not check first.
    /// </summary>
    private void Remove(Dictionary<int, Transform> views, ZCoordinate co)
    {
        if (views.Remove(Key(co), out var view)) view.SceneObject.DestroyNow();
    }

    private static SceneObject Child(string name, Transform parent, Vector3 position)
    {
        var child = new SceneObject(name) { Layer = ZEraseDefine.M3_Layer };
        // The child takes on the parent's space, so the position set next is relative to the
        // parent.
        child.Transform.SetParent(parent, keepWorldPlacement: false);
        child.Transform.LocalPosition = position;
        return child;
    }
}
