using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Controls a battle from the first page to the end. It creates the pages and their view, handles the moves of the player, and
/// continues after each page.
/// </summary>
public sealed partial class ZEraseMapController : IEraseFlowListener, IEraseFlowHost
{
    public enum State
    {
        /// <summary>The page is shown, and the player has not moved yet.</summary>
        INIT = 0,
        RUNNING = 1,
        PAUSED = 2,

        /// <summary>The page is won, and the bonus for the remaining moves runs.</summary>
        BONUS_TIME = 3,
        ENDED = 4,
    }

    /// <summary>Set by scripts. Called after each accepted move.</summary>
    public Action<ZCoordinate, ZCoordinate>? SwapSucceed;
    public Action<ZCoordinate>? SingleTapSucceed;

    private readonly ZEraseRuntimeData _eraseRuntime;
    private readonly ZEraseBaseBattleView _gameUI;
    private readonly bool _isEditor;
    private ZEraseMap[] _eraseMaps = [];
    private ZEraseMapBoard _eraseMapBoard = null!;
    private ZAnimationPlayer _animPlayer = null!;
    private ZPredefinedAnim _predefinedAnim = null!;
    private ZEraseFlow _eraseFlow = null!;
    private int _currentPage;
    private State _state, _stateBeforePause;
    private PuzzleMiniBattleType _battleType;
    private bool _showBg, _hideUI;

    public ZEraseMapController(ZEraseRuntimeData eraseRuntime, ZEraseBaseBattleView gameUI, bool isEditor, bool showOpeningAnimation, bool showMatchBg)
    {
        _eraseRuntime = eraseRuntime;
        _gameUI = gameUI;
        _isEditor = isEditor;
        ShowOpeningAnimation = showOpeningAnimation;
        ShowMatchBg = showMatchBg;
    }

    public bool ShowOpeningAnimation { get; }
    public bool ShowMatchBg { get; }
    public PuzzleMiniLevelDifficulty Difficulty { get; private set; }

    /// <summary>The current page.</summary>
    public ZEraseMap? eraseMap => _currentPage < _eraseMaps.Length ? _eraseMaps[_currentPage] : null;
    public ZEraseRuntimeData eraseRuntime => _eraseRuntime;
    public bool isEditor => _isEditor;
    public ZEraseFlow eraseFlow => _eraseFlow;
    public ZEraseMapBoard eraseMapBoard => _eraseMapBoard;
    public ZPredefinedAnim predefinedAnim => _predefinedAnim;
    public ZMapLevelType mapLevelType => (ZMapLevelType)_eraseRuntime.mapData.levelProperty.levelType;
    public bool isWaitingForInput => _eraseFlow.isWaitingForInput;
    public bool IsInBonusTime => _state == State.BONUS_TIME;
    public Vector3 FestivalCurrencyPosition => _gameUI.GetFestivalCurrencyPosition();

    public void Start(bool showBg, bool hideUI, int orderLayer, PuzzleMiniBattleType battleType, PuzzleMiniLevelDifficulty difficulty)
    {
        _showBg = showBg;
        _hideUI = hideUI;
        _battleType = battleType;
        Difficulty = difficulty;
        TellScripts("RemoveFrameUpdatorsWhenBattle");
        if (ZEraseManager.Instance.OnMoveChangedAction is { } moveChanged) _eraseRuntime.MoveChangeEvent += moveChanged;

        var pages = _eraseRuntime.mapDatas;
        _eraseMaps = new ZEraseMap[pages.Length];
        for (int i = 0; i < pages.Length; i++) _eraseMaps[i] = new ZEraseMap(pages[i], isMainPage: i == pages.Length - 1);
        BuildBoard(orderLayer);
        _eraseFlow = new ZEraseFlow(_eraseRuntime, _predefinedAnim, _animPlayer, this) { isEditor = _isEditor, FallWatcher = _eraseMapBoard.dropDriver };
        SetMapGridMask();
        _gameUI.Init(this);
        _gameUI.SetHide(true);
        StartGame();
    }

    /// <summary>Continues a lost page after moves or time were added.</summary>
    public void Restart(string[]? boosters, bool boosterBeside)
    {
        _state = State.INIT;
        _eraseRuntime.Restart();
        _eraseFlow.Start(eraseMap!, _eraseRuntime.IsInMainPage);
        _eraseFlow.CheckReplaceBoosterItems(boosters, false, boosterBeside, out var points, out var names);
        _eraseFlow.ReplaceBoosterItems(points, names, false);
    }

    public void Release()
    {
        TellScripts("AddFrameUpdatorsWhenLeaveBattle");
        // The engine may still call <see cref="OnFrame"/> in the frame in which the battle is left.
        _state = State.ENDED;
        _isSkipEnded = true;
        _hintMoveList = null;
        _hintMoveIndex = 0;
        _predefinedAnim?.Dispose();
        _eraseFlow?.Release();
        if (_eraseMapBoard == null) return;
        foreach (var view in _eraseMapBoard.currentMapGrid.elementRoot.GetComponentsInChildren<ZEraseElementView>(includeInactive: true)) view.Release(true);
        _eraseMapBoard.SceneObject.DestroyNow();
    }

    public void OnFrame()
    {
        if (_state == State.ENDED || isSkipping || !eraseMap!.IsUsePrompt) return;
        if (_eraseRuntime.mode == ZMapMode.TIME && _state == State.RUNNING) _eraseFlow.DecreaseTime(Time.DeltaTime);
        WaitForHint(Time.DeltaTime);
    }

    public void OnFixedStep()
    {
        if (_state != State.ENDED && !isSkipping) _eraseFlow.Tick();
    }

    /// <summary>Highlights the cells that the tutorial allows.</summary>
    public void SetMapGridMask()
    {
        foreach (var cell in eraseMap!.GetAllCell())
            cell?.Object?.SetMask(ZEraseManager.Instance.IsGuidElement(cell.coordinate));
    }

    /// <summary>Returns the element groups on the page by name, each with the sprite of one of its elements.</summary>
    public Dictionary<string, string> GetKindsOnBoard()
    {
        var kinds = new Dictionary<string, string>();
        foreach (var cell in eraseMap!.GetAllCell())
            foreach (var layer in ZElementLayerSort.AllLayerList)
                if (cell?.Get(layer, ZCellShape.CENTER) is { } element && ZEraseManager.Instance.GetResName(element.name) is { Length: > 0 } sprite)
                    kinds.TryAdd(element.group.ToString(), sprite);
        return kinds;
    }

    /// <summary>Returns the cell of the first object of a group; invalid if there is none.</summary>
    public ZCoordinate FindOnBoard(string group)
    {
        foreach (var cell in eraseMap!.GetAllCell())
            if (cell?.Object?.group.ToString() == group) return cell.coordinate;
        return ZCoordinate.Invalid;
    }

    private void BuildBoard(int orderLayer)
    {
        var page = _eraseRuntime.mapData;
        _eraseMapBoard = ZEraseManager.Instance.LoadMapBoard<ZEraseMapBoard>();
        _eraseMapBoard.GetComponent<Checkerboard>()?.RefreshCheckerboard(page.levelProperty.levelBgType,
            mapLevelType == ZMapLevelType.Massif ? 1 : page.levelProperty.RealLevelBgType);
        _eraseMapBoard.InitMap(_eraseRuntime.mapDatas, orderLayer);
        _eraseMapBoard.FullFillMap(_eraseMaps);
        if (_gameUI.GetMapArea() is { } area) _eraseMapBoard.FixBoardIntoArea(area);
        _eraseMapBoard.input?.RegisterGesture(ZGestureRecognizer2d.GestureType.TAP, ZGestureRecognizer2d.GestureType.DOUBLE_TAP,
            ZGestureRecognizer2d.GestureType.DRAG);
        _animPlayer = _eraseMapBoard.animPlayer;
        _predefinedAnim = _eraseMapBoard.prefinedAnim;
        _predefinedAnim.Init(_gameUI, _eraseRuntime);
        _eraseMapBoard.dropDriver.Init(eraseMap!, _eraseMapBoard, mapLevelType, ShowMatchBg);
    }

    /// <summary>Pauses or resumes the frame updates of the scripts. Scripts without this method are ignored.</summary>
    private static void TellScripts(string method)
    {
        try
        {
            HotFixUtilHelper.InvokeMethod("UpdateFacade", method, []);
        }
        catch (Exception error)
        {
            // The battle does not depend on the result.
            D.warn("{0}", $"UpdateFacade.{method}: {error.Message}");
        }
    }
}
