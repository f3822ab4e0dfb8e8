using System;
using System.IO;
using System.Numerics;
using System.Text.RegularExpressions;
using Cinderhold;
using Cinderhold.Engine;
using KilnSDK;

namespace ZMatch3Editor;

/// <summary>
/// The window of the level editor. Its panels surround the real board, and it switches between editing and playing a level. All
/// edited values except for the board are stored in its fields.
/// </summary>
[NotWired]
public sealed partial class ZEditorEraseUI : ZBehaviourBase
{
    public enum EditorMode
    {
        Edit = 0,
        Play = 1,
    }

    /// <summary>The window size for which the panels are laid out. They are scaled to fit other sizes.</summary>
    public const int DesignWidth = 1920, DesignHeight = 1080;

    private const int ColumnWidth = 300, ItemColumnWidth = 180, SideWidth = 310;
    private const float TipWidth = 800, TipHeight = 200, TipDelay = 0.1f;

    public int LowerUIHeight = 583;

    /// <summary>The area of the board in a window of the design size: its center in world coordinates and its size in pixels.</summary>
    public float MatchCenterPosX, MatchCenterPosY;
    public int MatchWidth, MatchHeight;

    /// <summary>The path of a level to open when the editor starts.</summary>
    [NotAuthored] public string? FirstFile;

    private readonly EditorCaptions _captions = new();
    private bool _showTip, _isTipAnswered;
    private string _tipStr = "";
    private Action<bool>? _tipCallback;
    private Vector2 _tipScroll;
    private LevelFileDialog? _fileDialog;
    private ZEditorEraseMapController _mapController = null!;
    private EditorMode _mode;
    private bool _inited;
    private ZCoordinate _mapOffset;
    private (int Width, int Height) _fittedTo;

    public ZEditorEraseUI() => _mouseMenu = new ZEditorMouseMenu(_captions);

    public ZEditorEraseMapController MapController => _mapController;
    public EditorMode Mode => _mode;
    public bool IsReady => _inited;

    /// <summary>The text of the confirmation dialog; null while it is closed.</summary>
    public string? Tip => _showTip ? _tipStr : null;

    private static float Scale => Math.Min(Screen.Width / (float)DesignWidth, Screen.Height / (float)DesignHeight);
    private bool IsBusy => _showTip || _fileDialog != null || _isCheckingAll;

    /// <summary>Opens the confirmation dialog. The callback receives true if the answer was "OK".</summary>
    public void ShowTip(string tip, Action<bool>? callback = null)
    {
        _showTip = true;
        _tipStr = tip;
        _tipCallback = callback;
        _isTipAnswered = false;
        _tipScroll = Vector2.Zero;
    }

    /// <summary>Does nothing, since the editor has no scores.</summary>
    public void ClearUserScore()
    {
    }

    private void OnFirstFrame()
    {
        InitUI();
        InitMap();
        SetMode(EditorMode.Edit);
        RememberAsSaved();
        _inited = true;
        LoadLevel(FirstFile);
    }

    private void OnFrame()
    {
        if (_mode == EditorMode.Play) WatchTrial();
        if (_mode == EditorMode.Edit && _fittedTo != (Screen.Width, Screen.Height)) FitBoard();
        RunBot();
    }

    private void OnDebugGui()
    {
        if (!_inited || Scale <= 0) return;
        Gui.Run(ShowWindow, EditorLook.Skin, Scale);
        if (Input.Touches is [{ IsOver: true }, ..] || Input.KeysPressed.Count > 0 || Input.TypedText != "") LookForChanges();
    }

    private void InitUI()
    {
        ZEditorUIBuilder.InitData();
        ZEraseRandom.Init(0); // the checks build a board even before the first battle
        AddListener();
        InitDropMenu();
        InitLayerMenu();
        InitDrops();
        InitCreatorMenu();
        _collectionTarget = new EditorCollectionTarget();
        propTarget = [];
        foreach (var row in ZTableManager.Instance.GetBooster.entries) propTarget.Add(row.Name, row);
        InitRope();
        ClearWormHoles();
    }

    private void ShowWindow()
    {
        Gui.Enabled = !IsBusy;
        if (_mode == EditorMode.Play) PlayBar();
        else EditUI();
        Gui.Enabled = true;
        if (_showTip) TipWindow();
        else _fileDialog?.Show(_captions);
        if (_fileDialog is { IsClosed: true }) _fileDialog = null;
    }

    private void EditUI()
    {
        var (width, height) = (Gui.Size.X, Gui.Size.Y);
        GuiScope Lower(float x, float wide) => GuiLayout.Area(new Rect(x, height - LowerUIHeight, wide, LowerUIHeight), EditorLook.Margin);

        using (GuiLayout.Area(new Rect(0, 0, width, height)))
        using (GuiLayout.Column(EditorLook.Ground, new GuiSize(Height: height - LowerUIHeight, ExpandWidth: true)))
        {
            TopMenu();
            using (GuiLayout.Column(EditorLook.Margin, GuiSize.Filling)) ElementEditMenu();
        }
        using (Lower(0, ColumnWidth)) DropInfo();
        using (Lower(ColumnWidth, ItemColumnWidth)) GameItemUse();
        using (Lower(width - 2 * ColumnWidth - SideWidth, SideWidth)) SidePanels();
        using (Lower(width - 2 * ColumnWidth, ColumnWidth)) GameLevel();
        using (Lower(width - ColumnWidth, ColumnWidth)) BasicInfo();
    }

    private void TipWindow()
    {
        // Where nothing is asked, there is nothing to refuse.
        bool isQuestion = _tipCallback != null;
        float buttonsHeight = isQuestion ? 146 : 94;
        var title = _captions.Of(_tipStr);
        float height = Math.Max(TipHeight, GuiLayout.TitleHeight(title, TipWidth) + buttonsHeight);
        using var window = GuiLayout.ModalWindow(new Rect(0, 0, TipWidth, height) { Center = Gui.Size / 2 }, title, ref _tipScroll);
        GuiLayout.Space(30);
        if (GuiLayout.Button("OK", size: GuiSize.Stretched)) AnswerTip(true);
        if (isQuestion) GuiLayout.Space(20);
        if ((isQuestion && GuiLayout.Button("NO", size: GuiSize.Stretched)) || Gui.WasPressed(Key.Escape)) AnswerTip(false);
    }

    private void AnswerTip(bool isOk)
    {
        if (_isTipAnswered) return;
        _isTipAnswered = true;
        this.Delay(TipDelay, () =>
        {
            _showTip = false;
            Attempt(() => _tipCallback?.Invoke(isOk));
            LookForChanges();
        });
    }

    // Keeps the board between the panels, whose positions are relative to the center of the window's lower edge.
    private void FitBoard()
    {
        _fittedTo = (Screen.Width, Screen.Height);
        float share = Scale * DesignHeight / Screen.Height;
        _mapController.SetPlace(MatchCenterPosX * share, (MatchCenterPosY + 1) * share - 1, (int)(MatchWidth * Scale),
            (int)(MatchHeight * Scale));
    }

    /// <summary>
    /// Runs an action of the designer. If it fails because of a number, a level or a file, the dialog shows the reason.
    /// </summary>
    private bool Attempt(Action action)
    {
        if (FaultOf(action) is not { } fault) return true;
        ShowTip(SpawnerInFile().Replace(fault, "spawner No. $1 (its weights are under Drops)")
            .Replace("magicBoxCreator", "Drops, Gift box"));
        return false;
    }

    private static string? FaultOf(Action action)
    {
        try
        {
            action();
            return null;
        }
        catch (Exception error) when (error is FormatException or LevelException or IOException or UnauthorizedAccessException
            or ArgumentException or InvalidOperationException)
        {
            return error.Message;
        }
    }

    // Matches the spawner in the error messages of the battle's check, which numbers spawners as in the level file.
    [GeneratedRegex(@"creators\[(\d+)\]")]
    private static partial Regex SpawnerInFile();
}
