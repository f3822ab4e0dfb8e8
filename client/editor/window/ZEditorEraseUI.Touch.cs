/*
 * Turns events of the board into edits of the map. OnEraseAction follows the stroke and calls
 * OnTouch for each cell on it; OnTouch refuses edits during play or while busy, converts to map
 * coordinates and calls Paint. Paint sends tools with rules of their own to their methods, and
 * places the rest with SetElement and the text from ParameterFor. For worm holes the wormHoles
 * array is the master: it is changed first, and ShowWormHoleAt then brings the map's cell in line
 * with it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;

namespace ZMatch3Editor;

// Applies the selected tool to the cells that are clicked.
public sealed partial class ZEditorEraseUI
{
    /// <summary>
    /// Indices into the second dimension of wormHoles. _wormHoleOperation is used as the same
    /// index, so it has to be one of these two.
    /// </summary>
    private const int Entrance = 0, Exit = 1;

    /// <summary>The positions of worm holes by pair and end. A free end is <see cref="ZCoordinate.Invalid"/>.</summary>
    private readonly ZCoordinate[,] wormHoles = new ZCoordinate[LoadCheck.MostWormHoles, 2];

    /// <summary>The last cell of the current stroke.</summary>
    private ZCoordinate? _strokeAt;

    /// <summary>Edits a cell. The coordinate is that of the board's input.</summary>
    public void OnTouch(ZCoordinate coordinate)
    {
        // Every edit by pointer passes here, so tools need not check the mode themselves.
        if (_mode == EditorMode.Play || IsBusy) return;
        Attempt(() => Paint(coordinate - _mapOffset));
    }

    // A click raises a slide and a tap event, and a drag raises an event in each frame. Each cell on the pointer's path is edited
    // only once.
    private void OnEraseAction(EraseAction action)
    {
        // && binds tighter than ||: other event types are dropped at once, while a tap or slide is
        // dropped only if the pointer is over a control and a touch is active.
        if (action.eventType is not (ZEraseActionType.TAP or ZEraseActionType.SLIDE) || Gui.IsUnderPointer && Input.TouchCount > 0) return;
        var to = action.coordinate;
        // A stroke goes on only with exactly one touch that is past its first phase, and with an
        // earlier cell known. Otherwise the cell is edited directly, so that a new press is not
        // joined by a line to the end of the last stroke.
        if (Input.Touches is not [{ Phase: not TouchPhase.Began }] || _strokeAt is not { } at) OnTouch(to);
        else
            while (at != to)
            {
                var way = to - at;
                // Moves one cell along the longer remaining axis, x on a tie, so a fast drag
                // leaves no gaps and the loop ends. From (2, 2) to (5, 3) it edits (3, 2), (4, 2),
                // (5, 2) and (5, 3). If the pointer is still on the same cell, nothing is edited.
                at += Math.Abs(way.x) >= Math.Abs(way.y) ? new ZCoordinate(Math.Sign(way.x), 0) : new ZCoordinate(0, Math.Sign(way.y));
                OnTouch(at);
            }
        _strokeAt = to;
    }

    private void Paint(ZCoordinate cell)
    {
        // Cases that return have done their work or refuse the click. EMPTY is the one case that
        // breaks: it sets NULL, then goes on to place the selected element of its group like an
        // ordinary tool.
        switch (_selectElementGroup)
        {
            case ZElementGroup.EMPTY:
                _mapController.SetElement(cell, ZElementName.NULL, "");
                break;
            case ZElementGroup.RAINBOW_CAKE when !_objectRainbowCakeMenu.Any(color => color.selected):
                const string noColor = "请至少添加一个毛巾的颜色";
                DebugLogger.LogError(noColor, nameof(ZEditorEraseUI));
                ShowTip(noColor);
                return;
            case ZElementGroup.ROPE_HEAD or ZElementGroup.ROPE_BODY:
                PaintRope(cell);
                return;
            case ZElementGroup.CONVEYER:
                PaintWormHole(cell);
                return;
            case ZElementGroup.MOUSE_HOLE:
                _mouseMenu.OnTouch(_mapController, cell);
                return;
            // The EMPTY entry of the curtain menu is an eraser. The name is checked first, so that
            // another element on the top layer is not removed.
            case ZElementGroup.CURTAIN when _objectCurtainMenu.GetId() == ZElementName.EMPTY:
                if (_mapController.eraseMap.GetElement(cell, ZElementLayer.Top, ZCellShape.CENTER)?.name == ZElementName.CURTAIN)
                    _mapController.RemoveElement(ZElementLayer.Top, cell);
                return;
            case ZElementGroup.SpecialByEditor:
                OnSpecialTouch(cell, _selectSpecial);
                return;
            // An empty group name means that none has been chosen, and nothing is placed. The last
            // of these cases compares enum numbers, so a group numbered above SpecialByEditor
            // cannot be painted from here.
            case ZElementGroup.KeyHolder when _keyHolderGroup == "":
            case ZElementGroup.Earth when _earthGroup == "":
            case ZElementGroup.KeyHolderCrush or > ZElementGroup.SpecialByEditor:
                return;
        }
        string? parameter = ParameterFor(cell);
        // Worked out before SetElement, because that call changes the map being tested. The text
        // only informs the designer: SetElement is called whatever it says.
        _news = _mapController.IsInEditBox(cell) ? WhyItDoesNotFit(cell, parameter) : "";
        _mapController.SetElement(cell, _selectElementName, parameter);
    }

    /// <summary>Returns the reason why the selected element cannot be placed in a cell; "" if it can.</summary>
    private string WhyItDoesNotFit(ZCoordinate cell, string? parameter)
    {
        if (!ZEraseDefine.IsFixedElement(_selectElementName)) return "";
        // The element is created with its parameter because its size can depend on it, as with the
        // curtain, whose text starts with width and height.
        var element = ZEraseElementFactory.Create(_selectElementName, parameter, ZCellShape.CENTER);
        return _mapController.eraseMap.TryLayOut(element, cell) ? ""
            : $"{_captions.Name(_selectElementName)} takes {element.Width} x {element.Height} cells: there is no room at that cell.";
    }

    /// <summary>
    /// Builds the text stored with the element; the order of the values and the separators are a
    /// format that its readers rely on. For the rainbow cake, menu rows 1 and 3 selected with
    /// values 2 and 5 give "1:2|3:5". Groups without an entry get "", while COLOR_ERASE gives null
    /// when its switch is off.
    /// </summary>
    private string? ParameterFor(ZCoordinate cell) => _selectElementGroup switch
    {
        ZElementGroup.COLOR_ERASE => _prohibitColorEraseClick ? "1" : null,
        ZElementGroup.DISH => TypedNumber.Of(_dishCount),
        ZElementGroup.ENERGY_BOMB => Amount(_energyBombNumer),
        ZElementGroup.RAINBOW_CAKE => string.Join('|',
            _objectRainbowCakeMenu.Index().Where(color => color.Item.selected).Select(color => $"{color.Index + 1}:{color.Item.value}")),
        ZElementGroup.COLOR_BOX => _objectColor.FirstOrDefault(color => color.selected) is { } color ? TypedNumber.Of(color.id) : "",
        ZElementGroup.FLAP => _flapLayerMenu.currentIndex != 0 ? "true" : "false",
        ZElementGroup.LOGGERS => $"{cell.x}:{cell.y}:{_loggersDirection}:{Amount(_loggersPlaidNumber)}",
        ZElementGroup.UNIVERSALGEN => $"{_zElementName}:{_universalGenElementCount}:{_universalGenTriggerLimit}",
        ZElementGroup.CURTAIN =>
            $"{CurtainWidth}:{CurtainHeight}:{_curtainEraseElement}:{_curtainEraseElementNumber}:{_curtainCollectWeight}",
        ZElementGroup.KeyHolder => _keyHolderGroup,
        ZElementGroup.Earth => _earthGroup,
        ZElementGroup.BALLOONBOX => _ballColorIndex,
        ZElementGroup.ROCKETBIG => $"{_rocketDirection}:{Amount(_rocketNum)}:{_rocketCollectWeight}",
        ZElementGroup.METALTUBE => $"{_tubeDirection}:{Amount(_tubeLength)}",
        ZElementGroup.CHAINSAWBOX => CurrentValue(_sawMenu),
        ZElementGroup.ZOMBIE => CurrentValue(_zombieMenu),
        ZElementGroup.ZOMBIESTRONG => CurrentValue(_zombieStrongMenu),
        ZElementGroup.DOG => "1",
        _ => "",
    };

    /// <summary>Reads a count or length. An empty field is read as 0, a negative number as 1.</summary>
    private static string Amount(string typed) =>
        TypedNumber.Of(NumberOrZero(typed, "count or length") is >= 0 and var amount ? amount : 1);

    /// <summary>
    /// An empty field does not reach TypedNumber.Read, so an empty spawner field means spawner 0.
    /// </summary>
    private static int NumberOrZero(string typed, string what) => typed == "" ? 0 : TypedNumber.Read(typed, what);

    private void OnSpecialTouch(ZCoordinate cell, ZElementSpecialButton specialButton)
    {
        if (!_mapController.IsInEditBox(cell)) return;
        switch (specialButton)
        {
            case ZElementSpecialButton.AddCreatePoint:
                int index = NumberOrZero(_createPointId, "spawner");
                // ElementAtOrDefault does not throw on a number outside the list, negative ones
                // included; a null result ends the case before the map is touched.
                if (_dropConfigs.ElementAtOrDefault(index) is not { } point) break;
                // A row whose weight is empty or "0" is left out of the types that the spawner
                // makes.
                var made = point.cfg.Where(row => row.weight is not ("" or "0")).Select(row => row.type);
                _mapController.SetDrop(cell, index, point.type, made);
                break;
            case ZElementSpecialButton.DeleteCreatePoint: _mapController.RemoveDrop(cell); break;
            case ZElementSpecialButton.AddCollectPoint: _mapController.SetCollectPoint(cell); break;
            case ZElementSpecialButton.DeleteCollectPoint: _mapController.RemoveCollectPoint(cell); break;
        }
    }

    private void PaintRope(ZCoordinate cell)
    {
        if (!_mapController.IsInEditBox(cell)) return;
        var part = _ropeLayerMenu.GetId();
        if (part == ZElementName.EMPTY)
        {
            // A rope cell is recorded twice, as an element on the object layer and as a member of
            // a rope, so erasing has to remove both.
            _mapController.RemoveElement(ZElementLayer.OBJECT, cell);
            _mapController.RemoveRope(cell);
            return;
        }
        // A stroke that draws the body may start on the head.
        bool isHead = part != ZElementName.ROPE_BODY;
        if (!isHead && _mapController.eraseMap.GetCell(cell)?.Object?.group == ZElementGroup.ROPE_HEAD) return;
        _mapController.SetElement(cell, part, null);
        // Follows SetElement so that the cell has both records. Only a head carries the value from
        // the menu; a body cell passes 0.
        _mapController.SetRope(cell, _selectedRopeIndex, isHead ? TypedNumber.ReadOr(CurrentValue(_ropeLayerMenu)) : 0, isHead);
    }

    private void PaintWormHole(ZCoordinate cell)
    {
        if (!_mapController.IsInEditBox(cell)) return;
        // 0 is the eraser and frees each end that lies in the cell. Pairs count from 1 here, so a
        // selection of 3 uses row 2 of the array.
        if (_selectedWormHole == 0)
        {
            foreach (var (pair, end) in WormHoleEndsAt(cell)) wormHoles[pair, end] = ZCoordinate.Invalid;
        }
        else
        {
            // An end has one position, so placing it again moves it. The old cell is read before
            // it is overwritten and refreshed afterwards, when the array no longer lists the end
            // there; in another order the map would keep showing it.
            var before = wormHoles[_selectedWormHole - 1, _wormHoleOperation];
            wormHoles[_selectedWormHole - 1, _wormHoleOperation] = cell;
            if (before != ZCoordinate.Invalid) ShowWormHoleAt(before);
        }
        ShowWormHoleAt(cell);
    }

    private void ShowWormHoleAt(ZCoordinate cell)
    {
        // Clears the cell, then adds back each end that the array still has there, so other ends
        // sharing the cell survive the removal of one.
        _mapController.RemoveWormHole(cell);
        foreach (var (pair, end) in WormHoleEndsAt(cell)) _mapController.AddWormHole(cell, end == Entrance, pair);
    }

    /// <summary>
    /// In the box, x is the pair and y the end. Do not pass Invalid: it would match each free end.
    /// </summary>
    private List<(int Pair, int End)> WormHoleEndsAt(ZCoordinate cell) =>
        [.. ZEditorEraseMap.Box(LoadCheck.MostWormHoles, 2).Where(at => wormHoles[at.x, at.y] == cell).Select(at => (at.x, at.y))];

    /// <summary>
    /// Frees the ends in the array only; the map is not refreshed here.
    /// </summary>
    private void ClearWormHoles()
    {
        for (int pair = 0; pair < LoadCheck.MostWormHoles; pair++) wormHoles[pair, Entrance] = wormHoles[pair, Exit] = ZCoordinate.Invalid;
    }
}
