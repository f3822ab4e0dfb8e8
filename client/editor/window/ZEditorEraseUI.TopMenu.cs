/*
 * Draws the bar of file commands with the status line, and the side column with the bot panel or
 * the help. Commands that replace the current level run through a question first. The status line
 * is worked out anew from what is under the pointer, while _news keeps the result of the last
 * action until something overwrites it. DescribeCellUnderPointer reads the map and the wormHoles
 * array and changes neither.
 */
using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// The top menu with the status line, and the panel that describes the cell under the pointer.
public sealed partial class ZEditorEraseUI
{
    private const float SideTextWidth = SideWidth - 40, StatusWidth = 800, StatusHeight = 44;

    /// <summary>The result of the designer's last action.</summary>
    private string _news = "";
    private Vector2 _sideScroll;

    private void TopMenu()
    {
        Gui.Tint = Color.White;
        using var bar = GuiLayout.Row(EditorLook.Bar, GuiSize.Stretched);
        // A level without a file has a null or empty name; NewLevel sets null. The caption then
        // says so regardless of _hasChanges.
        bool isNew = string.IsNullOrEmpty(_fileName);
        var file = isNew ? EditorCaptions.Pair("   #新文件", "   New file, not saved")
            : new GuiContent("   " + _fileName, _hasChanges ? "    Not saved" : "    Saved");
        GuiLayout.Label(file, EditorLook.TwoLines, new GuiSize(ColumnWidth - 16));
        if (MenuButton("试玩", EditorLook.MainButton, 130)) Attempt(StartTrial);
        if (MenuButton("新建", width: 90)) Ask("确定要新建吗？", NewLevel);
        // The question about unsaved work is asked once a path has been picked, so cancelling the
        // file dialog costs no answer.
        if (MenuButton("加载", width: 90))
            _fileDialog = Match3FileUtil.OpenFile("加载", path => AskIfUnsaved("Load the other level?", () => LoadLevel(path)));
        // The button must stay on the left of ||: the right side may be skipped, but the button
        // has to be drawn each time.
        if (MenuButton("保存", width: 90) || (Input.Control && Gui.WasPressed(Key.S))) SaveFile();
        if (MenuButton("另存为", width: 90)) Attempt(SaveAs);
        if (MenuButton("同步盘面")) Attempt(AskToSync);
        if (MenuButton("检查所有关卡")) Ask("检查所有关卡会导致当前关卡未保存的数据丢失，确定要继续吗？", CheckLevelFolder);
        GuiLayout.FlexibleSpace();
        GuiLayout.Label(StatusText(), EditorLook.Status, new GuiSize(StatusWidth, StatusHeight));
    }

    /// <summary>Returns a description of the control or the cell under the pointer.</summary>
    private string StatusText() =>
        Gui.IsUnderPointer || IsBusy ? _captions.HelpOf(Gui.Hovered ?? "") : DescribeCellUnderPointer().Replace("\n", ";  ");

    private bool MenuButton(string caption, GuiStyle? style = null, float width = 0) =>
        GuiLayout.Button(_captions.Of(caption), style ?? EditorLook.TallButton, new GuiSize(width));

    /// <summary>
    /// The action runs only inside the callback and only on a true answer; any other answer leaves
    /// everything as it was.
    /// </summary>
    private void Ask(string question, Action onOk) => ShowTip(question, isOk =>
    {
        if (isOk) onOk();
    });

    private void NewLevel()
    {
        _fileName = null;
        Clear();
        ClearGoals();
        _mapController.InitMap(ZEraseDefine.DEFAULT_MAP_W, ZEraseDefine.DEFAULT_MAP_H);
        _mapController.FillDefaultMap(false);
        _news = "";
        ForgetBot();
        // Stands after the map is filled, so that the default map belongs to the state remembered
        // as saved.
        RememberAsSaved();
    }

    private void SidePanels()
    {
        // The size is chosen before the toggle below is drawn, so a click on it affects the size
        // at the next drawing.
        using (GuiLayout.Column(EditorLook.Panel, _showBot ? GuiSize.Filling : GuiSize.Stretched))
        {
            _showBot = GuiLayout.Toggle(_showBot, _captions.Of("自动测试"), GuiMark.Fold, EditorLook.HeadToggle, GuiSize.Stretched);
            if (_showBot)
            {
                if (_news != "") Paragraph(_news, EditorLook.Glow);
                AIInfo();
                // The open bot panel has the column to itself: help, tool caption and losses are
                // left out, and the news has already been drawn above.
                return;
            }
        }
        using var panel = GuiLayout.Column(EditorLook.Panel, GuiSize.Filling);
        using var scroll = GuiLayout.ScrollView(ref _sideScroll);
        GuiLayout.Label(ToolCaption, EditorLook.Tile with { Face = default }, GuiSize.Stretched);
        Paragraph("Click or drag on the board to paint; \"Empty or random\" clears a cell. A large element begins at its lower left " +
            "cell and removes what it overlaps. Shift the board down to line pieces up above it. The line at the top explains what " +
            "the pointer is on.");
        if (_news != "") Paragraph(_news, EditorLook.Glow);
        if (_losses.Count > 0) Paragraph(LossesText, EditorLook.Wrong);
    }

    /// <summary>
    /// A rope always has the first element of its list selected, whatever part is being painted, so
    /// the group's description is used for it. The same goes for a group that has no element.
    /// </summary>
    private GuiContent ToolCaption => _selectElementName == ZElementName.NULL || _selectElementGroup == ZElementGroup.ROPE_HEAD
        ? _captions.Of(ZEditorUIBuilder.GetEnumDescription(_selectElementGroup).Replace(ZEditorUIBuilder.ObsoletedKey, ""),
            _selectElementGroup)
        : _captions.Of(ZEditorUIBuilder.GetEnumDescription(_selectElementName), _selectElementName);

    private static void Paragraph(string text, Color? color = null) =>
        GuiLayout.Label(text, EditorLook.Paragraph with { TextColor = color ?? EditorLook.Mist }, new GuiSize(SideTextWidth));

    // Returns the labels on the board in English.
    private string DescribeCellUnderPointer()
    {
        var co = _mapController.eraseMapBoard.input!.GetTouchCoordinate(Input.PointerPosition);
        // Must come before the subtraction, since a shifted Invalid would no longer compare equal
        // to Invalid.
        if (co == ZCoordinate.Invalid) return "";
        // Turns the board's coordinate into the map's, as OnTouch does: with an offset of (1, 2),
        // board cell (4, 5) is map cell (3, 3).
        co -= _mapOffset;
        var map = _mapController.eraseMap;
        string text = $"X:{co.x} Y:{co.y}";
        // Without cell info, the height decides the wording: with a realHeight of 9, y = 9 is
        // above the board and y = 8 is a gap in it.
        if (map.GetExtraInfo(co) is not { } info) return text + (co.y >= map.realHeight ? ", above the board" : ", no cell");
        foreach (var layer in ZElementLayerSort.AllLayerList)
            if (map.GetElement(co, layer, ZCellShape.CENTER) is { } element)
                text += $"\n{_captions.Name(element.name)}" + (string.IsNullOrEmpty(element.param) ? "" : $" ({element.param})");
        if (info.dropIndex >= 0) text += $"\nSpawner {info.dropIndex}";
        if (info.collectionDrop) text += "\nThings to collect come in here";
        if (info.collectPoint) text += "\nCollect point";
        // Pairs count from 0 in the array and from 1 for the designer. A cell may hold several
        // ends, and each gets a line.
        foreach (var (pair, end) in WormHoleEndsAt(co)) text += $"\n{(end == Entrance ? "Entrance" : "Exit")} of worm hole {pair + 1}";
        // IndexOf gives -1 for a rope that does not pass through the cell, which the pattern
        // skips. Rope cells are shown counting from 0.
        foreach (var rope in map.ropeList)
            if (rope.ropeCells.IndexOf(co) is >= 0 and var at)
                text += $"\nRope {rope.ropeIndex}, cell {at}";
        return text;
    }
}
