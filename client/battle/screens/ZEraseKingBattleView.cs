/*
 * Shows the limit and the overall progress of a story level and reports both to the story, which
 * drives the timeline. Init binds the screen to a battle: InitData fills the displays, and
 * InitEvent subscribes to changes. OnFirstFrame does the setup that is needed once, such as the
 * return button and the first mask. Changes of the limit pass through MoveChanged to SetMoveText,
 * and collected pieces through IncreaseTargetDisplay to SetTargetProcess; on the way, they raise
 * story events through ParseEvent.
 */
using System;
using System.Collections;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>The screen of a story level, with a timeline above the board and one progress bar for all targets.</summary>
public partial class ZEraseKingBattleView : ZEraseBaseBattleView
{
    private const int BattleGuide = 101;

    public SceneObject timeObject = null!, targetInfoObj = null!;
    public SceneObject? moveStepObject;
    public Label txtLeftTime = null!, txtLeftMove = null!, txtTargetCount = null!;
    public SpriteWidget clockHand = null!, targetIcon = null!;

    /// <summary>The progress bar of the targets, which is scaled along x.</summary>
    public Transform targetProcess = null!;
    public Button btnReturn = null!;
    public Widget mapArea = null!;

    /// <summary>Blocks the input on the board until the story lets the player move.</summary>
    public SceneObject colliderMask = null!;

    /// <summary>
    /// The remaining moves or seconds before an increase, from which the display counts up; -1 if there is no increase.
    /// </summary>
    [NotAuthored] public int from = -1;

    private ZEraseRuntimeData _runtime = null!;
    private Routine? _moveChangeCoortine;
    /// <summary>
    /// The x scale of a full progress bar, read from the bar's y scale in OnFirstFrame; it is 0
    /// before that.
    /// </summary>
    private float _originalY;
    private bool _isListening;

    /// <summary>The index of the target that was last displayed as completed.</summary>
    private int current = -1;

    public int TotalTagetCount => _runtime.goal.targets.Sum(goal => goal.need);

    /// <summary>The sum of all target counts. Reading this property also limits each count to the required number.</summary>
    public int CurrentTargetCount
    {
        get
        {
            // The limit keeps a surplus of one target from filling the bar for another: 6 of 4 and
            // 2 of 5 count as 4 + 2 = 6 of 9, not 8.
            foreach (var goal in _runtime.goal.targets) goal.current = Math.Min(goal.current, goal.need);
            return _runtime.goal.targets.Sum(goal => goal.current);
        }
    }

    private static SmallPuzzleStoryControl Story => SmallPuzzleStoryControl.Instance;

    private int LimitLeft => _runtime.mode switch
    {
        ZMapMode.MOVE => _runtime.moveLeft,
        ZMapMode.TIME => (int)MathF.Ceiling(_runtime.timeLeft),
        _ => 0,
    };

    public override void Init(ZEraseMapController controller)
    {
        // If a battle is restarted, the same screen is used again.
        if (_runtime != null) _runtime.MoveChangeEvent -= MoveChanged;
        // InitEvent subscribes to the data that InitData stores, so this order is required.
        InitData(controller.eraseRuntime);
        InitEvent();
    }

    public override Widget? GetMapArea() => mapArea;

    // This screen has no boosters, no coins and no target displays for collected pieces.
    public override void DoFinishBooster(string boosterId, bool dontShowTip) { }
    public override void SetHide(bool hide) { }
    public override void UpdateNewLevel() { }
    public override void SetReturnButtonEnabled(bool enable) { }
    public override void PlayTargetCollectAnimFx(ZLvTarget target) { }
    public void SetLayer(int layer) { }
    public override Vector3 GetFestivalCurrencyPosition() => Vector3.Zero;
    public override Vector3 GetTargetPosition(ZLvTarget target) => Vector3.Zero;
    public override bool CheckCollectTarget(ZLvTarget target) => false;
    public override Vector2 GetTargetSize(ZLvTarget target) => Vector2.Zero;
    public override Transform? GetFlyTargetContainer() => null;
    public override Vector3 GetHammerPos() => Vector3.Zero;
    public override Transform? GetHummer() => null;
    public override Vector3 GetCoinTargetIconPos() => Vector3.Zero;
    public override Vector3 GetLimitLabelTimePos() => Vector3.Zero;
    public override Vector3 GetLimitLabelMovePos() => Vector3.Zero;

    /// <summary>
    /// Initializes the screen. A level without a table row, as in the editor, displays its targets and the return button.
    /// </summary>
    public void InitData(ZEraseRuntimeData runtime)
    {
        _runtime = runtime;
        var row = Story.CurrentMiniLevel_XQBMeta();
        targetInfoObj.SetActive(true);
        // The table values have opposite senses: showTarget 0 displays the targets, whereas button
        // 1 displays the return button. The parent is switched, so that everything around the
        // targets disappears with them.
        targetInfoObj.Transform.Parent!.SceneObject.SetActive(row is null or { showTarget: 0 });
        timeObject.SetActive(runtime.mode == ZMapMode.TIME);
        if (moveStepObject != null) moveStepObject.SetActive(runtime.mode == ZMapMode.MOVE);
        ShowExitBtn(row is null or { button: 1 });
        // The timeline must be loaded before the calls below, because they pass it the progress,
        // raise events that can move it on, and decide whether the board is masked.
        GetCurrentTimeline();
        SetTargetImage(row?.targetIcon);
        SetTargetProcess(TotalTagetCount, CurrentTargetCount);
        SetMoveText(runtime.mode == ZMapMode.TIME ? LimitLeft : runtime.moveLeft);
        ShowMask(timelineMsg != null);
    }

    public void OnChangePage(ZEraseRuntimeData runtime) => InitData(runtime);

    public void InitEvent()
    {
        // This event belongs to the battle's data and is subscribed to again for each battle. The
        // events below belong to the screen; registering them again would handle each of them
        // twice.
        _runtime.MoveChangeEvent += MoveChanged;
        if (_isListening) return;
        _isListening = true;
        var events = GetEventComp();
        events.Listen<EraseIncreaseTargetDisplay>(grown => IncreaseTargetDisplay(grown.target));
        events.Listen<EraseGamePageChanged>(changed => OnChangePage(changed.runtime!));
        events.Listen<EraseGameFinish>(_ => OnTargetComplete());
        // This has to arrive before the limit changes. Otherwise, from would already hold the new
        // value and there would be nothing to count up.
        events.Listen<AddMoveOrTime>(_ => from = LimitLeft);
    }

    public void Refresh(SmallPuzzleStoryData? data)
    {
        if (data == null) return;
        SetTargetProcess(data.totalTargetCount, data.completeCount);
        SetClockInfo(data.totalSeconds, data.leftSeconds);
        SetTargetImage(data.targetIcon);
    }

    public void ShowExitBtn(bool show) => btnReturn.Transform.Parent!.SceneObject.SetActive(show);

    public void ShowMask(bool show) => colliderMask.SetActive(show);

    /// <summary>
    /// Returns the last match if a target occurs more than once, or -1 if the level does not have
    /// it.
    /// </summary>
    public int GetTargetIndex(ZLvTarget target) => Array.FindLastIndex(_runtime.goal.targets, goal => goal.target == target);

    public void SetTargetProcess(int total, int current)
    {
        // Without a required count, the old display stays, which also avoids a division by zero.
        // The parameter current hides the field of the same name, which is an index and not a
        // count.
        if (total < 1) return;
        int done = Math.Min(current, total);
        txtTargetCount.text = $"{done}/{total}";
        // With 2 of 8, the bar gets a quarter of its full x scale.
        targetProcess.LocalScale = new Vector3(_originalY * done / total, 1, 1);
        if (timelineMsg != null) timelineMsg.GetComponent<KingTimelineProgress>()?.Show(done, total);
    }

    public void SetTargetImage(string? name)
    {
        // The sprite is loaded only to check that it exists; the icon uses the bare file name, so
        // "a/b.png" becomes "b". If there is no sprite, the previous icon stays.
        if (ZResourceManager.Instance.CreateSync<Sprite>(name, false) != null) targetIcon.spriteName = Path.GetFileNameWithoutExtension(name)!;
    }

    /// <param name="value">The remaining moves or seconds.</param>
    public void SetMoveText(int value)
    {
        if (_runtime.mode == ZMapMode.TIME)
        {
            SetClockInfo(_runtime.mapData.limit, value);
            // SetClockInfo has already raised the same event with the remaining seconds alone.
            // With a limit of 60 and 45 left, the story receives "45" and then "15:45".
            ParseEvent(SmallPuzzleEvent.time, $"{_runtime.mapData.limit - value}:{value}");
        }
        else if (_runtime.mode == ZMapMode.MOVE && moveStepObject != null)
        {
            moveStepObject.SetActive(true);
            txtLeftMove.text = value.ToString();
            ParseEvent(SmallPuzzleEvent.StepCount, $"{_runtime.moveUsed}:{value}");
        }
    }

    public void SetClockInfo(int totaltime, int leftTime)
    {
        // A total of 0 is replaced by 1 to avoid a division by zero, and an overrun counts as 0
        // left. With 45 of 60 seconds left, the hand stands at -90 degrees.
        int left = Math.Max(0, leftTime), total = totaltime == 0 ? 1 : totaltime;
        clockHand.Transform.LocalEulerAngles = new Vector3(0, 0, -360f * (total - left) / total);
        txtLeftTime.text = GetTimeStr(left, out _, out _);
        ParseEvent(SmallPuzzleEvent.time, left.ToString());
    }

    public void IncreaseTargetDisplay(ZLvTarget target)
    {
        int index = GetTargetIndex(target);
        // Skips targets that are not in this level, and further pieces of the target that was last
        // reported as completed, so that its event is not raised again.
        if (index == -1 || index == current) return;
        var goal = _runtime.goal.targets[index];
        if (goal.IsFinished())
        {
            current = index;
            StartRoutine(FinishGuideSoon());
            ParseEvent(SmallPuzzleEvent.CompleteTarget, target.ToString());
        }
        else
        {
            ParseEvent(SmallPuzzleEvent.GetTarget, $"{target}:{goal.current}");
        }
        SetTargetProcess(TotalTagetCount, CurrentTargetCount);
    }

    public void MoveChanged()
    {
        // A count that is still running would overwrite the newer value, so it is stopped first.
        StopRoutine(_moveChangeCoortine);
        _moveChangeCoortine = null;
        // Without a noted increase, or while the screen is inactive, the value is set at once
        // instead of being counted up by a routine.
        if (from < 0 || !SceneObject.ActiveInHierarchy)
        {
            SetMoveText(LimitLeft);
            return;
        }
        _moveChangeCoortine = StartRoutine(UpdateMove(from));
        // The increase is used up, so the next ordinary move is displayed directly.
        from = -1;
    }

    protected void OnFirstFrame()
    {
        _originalY = targetProcess.LocalScale.Y;
        FindTimelines();
        // The button closes the screen immediately, whereas the end of a battle waits for the
        // timeline first.
        EventListener.Get(btnReturn.SceneObject).onClick = _ => OnClose();
        SmallPuzzleStoryControl.currentMask = colliderMask;
        HotFixUtilHelper.InvokeMethod("NoviceGuideUtils", "StartGuideById", [BattleGuide]);
        ShowMask(true);
        Story.PlayBgMusic();
        // Without a timeline, there would be no signal that unlocks the board.
        if (timelineMsg == null) SmallPuzzleStoryControl.ShowMask(false);
    }

    protected void OnObjectDestroyed()
    {
        // The battle's data can outlive the screen and would otherwise still call it.
        if (_runtime != null) _runtime.MoveChangeEvent -= MoveChanged;
    }

    private IEnumerator UpdateMove(int fromValue)
    {
        const float interval = 0.15f, secondsPerUnit = 0.03f;
        int to = LimitLeft;
        // Moves are counted one by one: from 3 to 8 shows 3, 4, 5, 6, 7 and then 8. For time, the
        // number of steps is about a fifth of the increase, rounded down: from 20 to 37 gives 3.4,
        // so 20, 21 and 22 appear before the jump to 37.
        int steps = _runtime.mode == ZMapMode.MOVE ? to - fromValue : (int)((to - fromValue) * secondsPerUnit / interval);
        for (int i = 0; i < steps; i++)
        {
            SetMoveText(fromValue + i);
            yield return new WaitSeconds(interval);
        }
        // Sets the exact value in the end, also if there were no steps, as with an increase of 4
        // seconds or a decrease.
        SetMoveText(to);
    }
}
