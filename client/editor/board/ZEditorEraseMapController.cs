using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;

namespace ZMatch3Editor;

/// <summary>Handles all changes of the edited board. Each method changes the model first and then its view.</summary>
public sealed partial class ZEditorEraseMapController
{
    public enum Mode
    {
        Edit = 0,
        Play = 1,
    }

    private ZEditorEraseMap _eraseMap = null!;
    private ZEditorEraseMapBoard _eraseMapBoard = null!;
    private int _editWidth, _editHeight;
    private float _matchCenterPosX, _matchCenterPosY;
    private int _matchWidth, _matchHeight;
    private float _zoom = 1;

    /// <param name="matchCenterPosX">The center of the board's area, in world coordinates.</param>
    /// <param name="matchWidth">The size of the board's area, in pixels.</param>
    public ZEditorEraseMapController(float matchCenterPosX, float matchCenterPosY, int matchWidth, int matchHeight)
    {
        _matchCenterPosX = matchCenterPosX;
        _matchCenterPosY = matchCenterPosY;
        _matchWidth = matchWidth;
        _matchHeight = matchHeight;
        InitMap(ZEraseDefine.DEFAULT_MAP_W, ZEraseDefine.DEFAULT_MAP_H);
    }

    public ZEditorEraseMap eraseMap => _eraseMap;
    public ZEditorEraseMapBoard eraseMapBoard => _eraseMapBoard;

    private IEnumerable<ZCoordinate> EditBox => ZEditorEraseMap.Box(_editWidth, _editHeight);

    public ZEditorEraseMap GetMap() => _eraseMap;

    public bool IsInEditBox(ZCoordinate co) => co.IsInBox(_editWidth, _editHeight);

    /// <summary>Creates a new board of empty cells.</summary>
    public void InitMap(int w, int h)
    {
        (_editWidth, _editHeight) = (w, h);
        _eraseMap = new ZEditorEraseMap();
        _eraseMap.InitMap(w, h);
        if (_eraseMapBoard != null) _eraseMapBoard.SceneObject.DestroyNow();
        _eraseMapBoard = ZEraseManager.Instance.LoadMapBoard<ZEditorEraseMapBoard>();
        _eraseMapBoard.GetComponent<Checkerboard>()?.RefreshCheckerboard(0, 0);
        _eraseMapBoard.InitMap(_eraseMap);
        Fit();
        InitMarkers();
    }

    /// <summary>Moves the board after a change of the window's size.</summary>
    public void SetPlace(float centerX, float centerY, int width, int height)
    {
        _matchCenterPosX = centerX;
        _matchCenterPosY = centerY;
        _matchWidth = width;
        _matchHeight = height;
        Fit();
    }

    public void SetZoom(float zoom)
    {
        _zoom = zoom;
        _eraseMapBoard.Zoom(zoom);
    }

    public void UpdateOffset(ZCoordinate offset) => _eraseMapBoard.UpdateOffset(offset);

    /// <summary>Fills every cell with a random piece, and gives the top row the first spawner.</summary>
    /// <param name="neeReset">True to remove the spawners of all other rows.</param>
    public void FillDefaultMap(bool neeReset)
    {
        foreach (var co in EditBox)
        {
            SetElement(co, ZElementName.RANDOM, null);
            if (co.y == _editHeight - 1) SetDrop(co, 0, CreatorType.Default, null);
            else if (neeReset) RemoveDrop(co);
        }
    }

    /// <summary>Starts a change of the board's size: sets the size for the next saved record.</summary>
    public void SetMapSizeNew(int w, int h)
    {
        (_editWidth, _editHeight) = (w, h);
        _eraseMap.SetRealSize(w, h);
    }

    /// <summary>Places an element on the board or above it.</summary>
    public void SetElement(ZCoordinate co, ZElementName name, string? eleParam, ZCellShape shape = ZCellShape.CENTER)
    {
        if (IsInEditBox(co)) SetCommonElement(co, name, eleParam, shape);
        else SetPrePlaceElement(co, name);
    }

    /// <summary>Places an element, unless it would extend beyond the board.</summary>
    public void SetCommonElement(ZCoordinate co, ZElementName name, string? eleParam, ZCellShape shape)
    {
        if (name == ZElementName.NULL)
        {
            RemoveCell(co);
            return;
        }
        if (name == ZElementName.AIR) RemoveAllElement(co);
        var element = ZEraseElementFactory.Create(name, eleParam, shape);
        if (!_eraseMap.TryLayOut(element, co)) return;

        foreach (var covered in element.GetCoordinates())
        {
            if (_eraseMap.GetCell(covered)?.Object?.name == ZElementName.AIR) RemoveElement(ZElementLayer.OBJECT, covered);
            // Ropes may cross, so a cell stays in its ropes while one rope element replaces another.
            if (element is ZEraseRopeElement) TakeOff(element.layer, covered, ZCellShape.CENTER);
            else RemoveElement(element.layer, covered);
            if (!_eraseMap.IsInsideAndNotNull(covered))
            {
                _eraseMap.AddCell(covered);
                _eraseMapBoard.SyncCell(_eraseMap, covered);
            }
            _eraseMap.SetElement(covered, element, setCoordinate: false);
        }
        _eraseMapBoard.ShowElement(element);
    }

    public void RemoveElement(ZElementLayer layer, ZCoordinate co, ZCellShape shape = ZCellShape.CENTER)
    {
        // The cell must be removed from its ropes, since a rope that lists a cell without a rope element could not be loaded again.
        if (TakeOff(layer, co, shape) is ZEraseRopeElement) RemoveRope(co);
    }

    public void RemoveAllElement(ZCoordinate co)
    {
        foreach (var layer in ZElementLayerSort.AllLayerList) RemoveElement(layer, co);
    }

    public void RemoveCell(ZCoordinate co)
    {
        RemoveAllElement(co);
        _eraseMap.RemoveCell(co);
        _eraseMapBoard.SyncCell(_eraseMap, co);
    }

    public void SetPrePlaceElement(ZCoordinate co, ZElementName name)
    {
        var old = _eraseMap.RemovePrePlacedElement(co);
        if (_eraseMap.SetPrePlacedElememt(co, name) is not { } element) return;
        if (old != null) _eraseMapBoard.HideElement(old);
        _eraseMapBoard.ShowElement(element);
    }

    public void RemovePrePlaceElement(ZCoordinate co)
    {
        if (_eraseMap.RemovePrePlacedElement(co) is { } element) _eraseMapBoard.HideElement(element);
    }

    public void SetDrop(ZCoordinate co, int index, CreatorType type, IEnumerable<ZElementName>? eles)
    {
        _eraseMap.SetDrop(co, index, type);
        _eraseMapBoard.SetDrop(co, index, type, eles);
    }

    public void RemoveDrop(ZCoordinate co) => SetDrop(co, -1, CreatorType.Default, null);

    public void SetCollectionDrop(ZCoordinate co) => SetCollectionDrop(co, true);
    public void RemoveCollectionDrop(ZCoordinate co) => SetCollectionDrop(co, false);
    public void SetCollectPoint(ZCoordinate co) => SetCollectPoint(co, true);
    public void RemoveCollectPoint(ZCoordinate co) => SetCollectPoint(co, false);

    public void SetRope(ZCoordinate co, int ropeIndex, int color, bool isHead)
    {
        _eraseMap.SetRope(co, ropeIndex, color, isHead);
        UpdateRope();
    }

    public void RemoveRope(ZCoordinate co)
    {
        _eraseMap.RemoveRope(co);
        _eraseMapBoard.SetRope(co, null, null);
        UpdateRope();
    }

    /// <summary>Shows an end of a worm hole. The editor window stores the pairs; the model does not contain them.</summary>
    public void AddWormHole(ZCoordinate co, bool isHead, int index)
    {
        var ground = _eraseMapBoard.currentMapGrid.groundView;
        ground.AddWormHole(co, isHead);
        ground.SetWormHoleColor(co, index);
        _eraseMapBoard.AddWormHoleLabel(co, isHead, index);
    }

    public void RemoveWormHole(ZCoordinate co)
    {
        _eraseMapBoard.currentMapGrid.groundView.RemoveWormHole(co);
        _eraseMapBoard.RemoveWormHoleLabels(co);
    }

    /// <summary>Connects the cells of all ropes again, and updates their labels.</summary>
    public void UpdateRope()
    {
        var ropes = _eraseMap.ropeList;
        foreach (var rope in ropes)
        {
            foreach (var co in rope.ropeCells)
            {
                var through = ropes.FindAll(other => other.ropeCells.Contains(co));
                _eraseMapBoard.SetRope(co, through.ConvertAll(other => other.ropeIndex),
                    through.ConvertAll(other => other.ropeCells.IndexOf(co)));
                (_eraseMap.GetCell(co)?.Object as ZEraseRopeElement)?.Init(rope.color, ropes, _eraseMap);
            }
            foreach (var element in rope.ropeCells.Select(co => _eraseMap.GetCell(co)?.Object))
                if (element?.view != null)
                    element.view.InitElement(element);
        }
    }

    // Nothing to do: cells and logs need no special handling.
    public void CheckCell() { }
    public void RemoveLoggers(ZCoordinate co) { }
    public void UpdateLogger() { }

    private void Fit()
    {
        _eraseMapBoard.FixBoardIntoRect(new Vector3(_matchCenterPosX, _matchCenterPosY, 0), _matchWidth, _matchHeight);
        _eraseMapBoard.Zoom(_zoom);
    }

    private ZEraseElement? TakeOff(ZElementLayer layer, ZCoordinate co, ZCellShape shape)
    {
        var element = _eraseMap.RemoveElement(co, layer, shape);
        if (element != null) _eraseMapBoard.HideElement(element);
        return element;
    }

    private void SetCollectionDrop(ZCoordinate co, bool value)
    {
        _eraseMap.SetCollectionDrop(co, value);
        _eraseMapBoard.SetCollectionDrop(co, value);
    }

    private void SetCollectPoint(ZCoordinate co, bool value)
    {
        _eraseMap.SetCollectPoint(co, value);
        _eraseMapBoard.SetCollectPoint(co, value);
    }
}
