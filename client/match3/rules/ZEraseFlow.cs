using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>
/// The course of a battle's turns: takes the player's moves, lets the timeline play what follows from them, carries out
/// what the rules decide, and finds out at the end of each chain whether the player goes on.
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

    /// <summary>Matches that follow one another within this many seconds are a combo.</summary>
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

    /// <summary>Counted up while a color blast or a blast of the whole board runs: until it is over the board is not at
    /// rest, and nobody may move.</summary>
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

    /// <summary>The flow of the battle that runs. The board's pages fall the way of the page it shows.</summary>
    public static ZEraseFlow? Running { get; private set; }

    public ZEraseMap eraseMap => _eraseMap;
    public ZEraseRuntimeData runtime => _eraseRuntime;
    public ZTimelineExecutor timeline => _timelineExecutor;
    public BoardPictures prefinedAnim => _prefinedAnim;
    public IEraseAnimPlayer animPlayer => _animPlayer;

    public bool isRunning => _isRunning;
    public bool isInBonusMode => _bonusMode == BonusMode.RUNNING;
    public bool isBonusModeWaiting => _bonusMode == BonusMode.WAITING;

    /// <summary>The player has the move, and the board stands still.</summary>
    public bool isWaitingForInput => _isWaitingForInput;

    /// <summary>Matches that falling pieces made since the player last had the move.</summary>
    public int autoEraseRound => _autoEraseRound;
    public int comboEraseRound => _comboEraseRound;

    /// <summary>Moves that have played out.</summary>
    public int operationRound { get => _operationRound; set => _operationRound = value; }

    /// <summary>Above 0 the player may not act while anything else runs.</summary>
    public uint operationBlockCount { get => _operationBlockCount; set => _operationBlockCount = value; }
    public bool operatableWhileSegmentsNotEmpty => _operationBlockCount == 0;
    public bool isEditor { get; set; }

    /// <summary>The cell that was tapped last and waits for its partner; invalid when none does.</summary>
    public ZCoordinate lastTapCoordinate { get; set; } = ZCoordinate.Invalid;

    /// <summary>Cells that a plane is just taking off from.</summary>
    public List<ZCoordinate> spadeTarget => _spadeTarget;

    /// <summary>Begins to play a page, or goes on with it after a loss.</summary>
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

    // Time can run out while something still goes on, and the player may buy more. What the old timeline held, nobody else
    // would let go.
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

    /// <summary>The battle is left.</summary>
    public void Release()
    {
        if (Running == this) Running = null;
    }

    public static void ResetStatic() => Running = null;

    /// <summary>One step of the battle's clock.</summary>
    public void Tick()
    {
        CallDue();
        _timelineExecutor.Tick();
        MoveFalling();
    }

    /// <summary>Counts a match towards the combo and tells how long that has become.</summary>
    public int Combo()
    {
        _comboEraseRound = Time.Now - _lastComboTimestamp > ComboMaxInterval ? 1 : _comboEraseRound + 1;
        _lastComboTimestamp = Time.Now;
        return _comboEraseRound;
    }

    /// <summary>The bonus has made as many special pieces as it may.</summary>
    public bool IsBonusTimeReachMax() => isInBonusMode && _eraseRuntime.bonusTimeSpecial >= _bonusTimeMaxSpecial;

    public void SetDropState(bool canDrop) => _dropEnable = canDrop;

    public void SetDropState1(bool canDrop) => SetDropState(canDrop);

    /// <summary>The next drop step may move a piece, although the last one moved none.</summary>
    internal bool IsDropDelayed => _dropEnable && _eraseMap.HasDelayedCell;

    public bool IsFlowStabilize() => IsFullScreenTiming < 1;

    /// <summary>A move was made. Boxes of balloons turn to their next color.</summary>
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

    /// <summary>A plane has found a new target, or a color blast is over: falls go on.</summary>
    public void OnSquareFlyEnd() => _isWaitingForInput = false;

    /// <summary>Pieces that have just begun to fall. Null while nothing may, or when nothing does.</summary>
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

    /// <summary>The matches that falls have made. Null when there are none.</summary>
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
