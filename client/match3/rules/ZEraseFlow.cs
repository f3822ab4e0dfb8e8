using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>
/// Runs the turns of a battle: takes the moves of the player, advances the timeline, applies the responses of the rules, and
/// decides at the end of each chain how the page goes on.
/// </summary>
public sealed partial class ZEraseFlow
{
    private enum BonusMode
    {
        INIT = 0,
        WAITING = 1,
        RUNNING = 2,
    }

    private enum ZEraseSettlementState
    {
        SettlementBonus = 0,
        LoopSpecialElementTrigger = 1,
        SettlementTrigger = 2,
        End = 3,
    }

    /// <summary>The longest time between two matches of a combo, in seconds.</summary>
    private const float ComboMaxInterval = 1.5f;

    private readonly ZEraseRuntimeData _eraseRuntime;
    private readonly ZTimelineExecutor _timelineExecutor = new();
    private readonly BoardPictures _prefinedAnim;
    private readonly IEraseAnimPlayer _animPlayer;
    private readonly IEraseFlowListener? _listener;
    private readonly IEraseFlowHost? _host;
    private readonly int _bonusTimeMaxSpecial;
    private readonly Dictionary<int, int> _checkOperationMoveUsed = [];
    private readonly List<ZCoordinate> _spadeTarget = [];

    private ZEraseMap _eraseMap = null!;
    private BonusMode _bonusMode;
    private ZEraseSettlementState _settlementState;
    private bool _hasBonusMode;
    private bool _isWaitingForInput;
    private double _lastComboTimestamp;
    private bool _dropEnable = true;
    private bool _isRunning;
    private int _autoEraseRound;
    private int _comboEraseRound = 1;
    private int _operationRound;
    private uint _operationBlockCount;

    /// <summary>
    /// The number of running color erasers and blasts of the whole board. The player cannot move, and no chain ends, until it is 0.
    /// </summary>
    public int IsFullScreenTiming;

    public ZEraseFlow(ZEraseRuntimeData runtime, BoardPictures predefinedAnim, IEraseAnimPlayer animPlayer, IEraseFlowListener? listener)
    {
        _eraseRuntime = runtime;
        _prefinedAnim = predefinedAnim;
        _animPlayer = animPlayer;
        _listener = listener;
        _host = listener as IEraseFlowHost;
        _bonusTimeMaxSpecial = ZEraseDefine.GameConfig.M3LimitCombineMax;
    }

    /// <summary>The flow of the running battle. All pages of a battle use the drop direction of its current page.</summary>
    public static ZEraseFlow? Running { get; private set; }

    public ZEraseMap eraseMap => _eraseMap;
    public ZEraseRuntimeData runtime => _eraseRuntime;
    public ZTimelineExecutor timeline => _timelineExecutor;
    public BoardPictures prefinedAnim => _prefinedAnim;
    public IEraseAnimPlayer animPlayer => _animPlayer;

    public bool isRunning => _isRunning;
    public bool isInBonusMode => _bonusMode == BonusMode.RUNNING;
    public bool isBonusModeWaiting => _bonusMode == BonusMode.WAITING;

    /// <summary>Whether the player can move. The board is not updated meanwhile.</summary>
    public bool isWaitingForInput => _isWaitingForInput;

    /// <summary>The number of matches that falling pieces have made since the last move.</summary>
    public int autoEraseRound => _autoEraseRound;
    public int comboEraseRound => _comboEraseRound;

    /// <summary>The number of moves whose effects have been applied.</summary>
    public int operationRound { get => _operationRound; set => _operationRound = value; }

    /// <summary>While it is above 0, the player cannot move as long as other segments run.</summary>
    public uint operationBlockCount { get => _operationBlockCount; set => _operationBlockCount = value; }
    public bool operatableWhileSegmentsNotEmpty => _operationBlockCount == 0;
    public bool isEditor { get; set; }

    /// <summary>The cell selected by the last tap, or an invalid coordinate.</summary>
    public ZCoordinate lastTapCoordinate { get; set; } = ZCoordinate.Invalid;

    /// <summary>The cells that a plane hits as it takes off.</summary>
    public List<ZCoordinate> spadeTarget => _spadeTarget;

    /// <summary>Starts a page, or continues it after a loss.</summary>
    public void Start(ZEraseMap eraseMap, bool hasBonusMode)
    {
        Running = this;
        _eraseMap = eraseMap;
        _isRunning = true;
        _bonusMode = BonusMode.INIT;
        _autoEraseRound = 0;
        _hasBonusMode = hasBonusMode;
        lastTapCoordinate = ZCoordinate.Invalid;
        // Time can run out while the player has the move. The new page must still fill its cells first.
        _isWaitingForInput = false;
        // Penguins only answer the moves of their own page.
        for (int column = 0; column < eraseMap.width; column++) _checkOperationMoveUsed[column] = _eraseRuntime.moveUsed;
        _falling.Clear();
        HasFallingPieces = true;
        _timelineExecutor.StartTimeline();
        LetGoOfAll();
        _timelineExecutor.InsertDropSegment(this);
    }

    // Clears the marks and counters that segments of the old timeline have left on the board, since these segments never end. This
    // happens when time runs out during a chain and the player continues.
    private void LetGoOfAll()
    {
        _operationBlockCount = 0;
        foreach (var cell in _eraseMap.GetAllCell())
        {
            if (cell == null) continue;
            cell.BlockCount = cell.rocketTarget = 0;
            foreach (var layer in ZElementLayerSort.AllLayerList)
            {
                var element = cell.GetOrEmpty(layer, ZCellShape.CENTER);
                element.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 0);
                element.SetCommonValue(ZEraseElement.CommonIntKey.OPERATED, 0);
            }
        }
    }

    /// <summary>Called when the battle is left.</summary>
    public void Release()
    {
        if (Running == this) Running = null;
    }

    public static void ResetStatic() => Running = null;

    /// <summary>Advances the battle by one tick.</summary>
    public void Tick()
    {
        CallDue();
        _timelineExecutor.Tick();
        MoveFalling();
    }

    /// <summary>Adds a match to the combo, and returns its length.</summary>
    public int Combo()
    {
        _comboEraseRound = Time.Now - _lastComboTimestamp > ComboMaxInterval ? 1 : _comboEraseRound + 1;
        _lastComboTimestamp = Time.Now;
        return _comboEraseRound;
    }

    /// <summary>Whether matches have made as many special pieces as the bonus allows.</summary>
    public bool IsBonusTimeReachMax() => isInBonusMode && _eraseRuntime.bonusTimeSpecial >= _bonusTimeMaxSpecial;

    public void SetDropState(bool canDrop) => _dropEnable = canDrop;

    public void SetDropState1(bool canDrop) => SetDropState(canDrop);

    /// <summary>Whether a cell is delayed, so that the next drop step may move a piece although the last one moved none.</summary>
    internal bool IsDropDelayed => _dropEnable && _eraseMap.HasDelayedCell;

    public bool IsFlowStabilize() => IsFullScreenTiming < 1;

    /// <summary>Called after each move. Balloon boxes change their color.</summary>
    public void OnMoveChanged()
    {
        _prefinedAnim.MoveChangedBalloonBoxAction();
        if (!_eraseMap.HasElementGroupByInit(ZElementGroup.BALLOONBOX)) return;
        var config = ZEraseConfig.segConfig;
        After((uint)((config.BALLOON_CHANGE_COLOR_DELAY + config.BALLOON_CHANGE_COLOR_TIME) / config.SecPerSeg), () =>
        {
            foreach (var box in GetListElementInMap(ZElementLayer.OBJECT, ZElementName.BALLOONBOX)) box.ChangeColor();
        });
    }

    /// <summary>Called when a plane has a new target or a color eraser has finished. Drop steps continue.</summary>
    public void OnSquareFlyEnd() => _isWaitingForInput = false;

    /// <summary>Runs a drop step and returns the pieces that start to fall; null if there are none or drops are switched off.</summary>
    public HashSet<ZEraseElement>? DropOneSeg()
    {
        if (!_dropEnable) return null;
        var moved = _eraseMap.DropOneSeg();
        if (moved.Count == 0) return null;

        foreach (var element in moved)
        {
            if (_prefinedAnim.isEmptyAnim)
            {
                element.dropInfo.Clear();
                continue;
            }
            if (element.dropInfo.isGen) _animPlayer.AddAnim(_prefinedAnim.DropGen(element));
            BeginFall(element);
        }
        return moved;
    }

    /// <summary>Returns the messages for matches of fallen pieces, or null if there are none.</summary>
    public List<ZEraseMsg>? AutoMatchPattern()
    {
        if (IsBonusTimeReachMax()) return null;
        var patterns = ZPatternUtil.FindErasePatterns(_eraseMap, null);
        if (patterns.Count == 0) return null;

        _autoEraseRound++;
        Combo();
        return ZPatternHelper.PatternMsgs(_eraseMap, patterns);
    }

    public List<ZEraseBalloonBoxElement> GetListElementInMap(ZElementLayer layer, ZElementName name) =>
        FindElements<ZEraseBalloonBoxElement>(layer, name);

    public List<ZErasePenguinElement> GetPenguinListElementInMap(ZElementLayer layer, ZElementName name) =>
        FindElements<ZErasePenguinElement>(layer, name);

    private List<T> FindElements<T>(ZElementLayer layer, ZElementName name) where T : ZEraseElement
    {
        var found = new List<T>();
        foreach (var cell in _eraseMap.GetAllCell())
            if (cell?.Get(layer, ZCellShape.CENTER) is T element && element.name == name && element.coordinate == cell.coordinate)
                found.Add(element);
        return found;
    }
}
