/*
 * Runs the common part of a battle screen: binding to the battle's data, the limit display, the
 * warning and the position of the corner panels. Init may be called repeatedly; it moves the
 * MoveChangeEvent subscription to the new data, registers the other handlers only the first time,
 * and then refreshes everything that depends on the level. From then on, MoveChangeEvent drives
 * OnLimitChangeRefresh. Subclasses extend InitTarget and AddListen, which Init calls once the
 * controller and data are set.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The base of the battle screens without boosters. The targets are displayed at the upper left corner of the board, and the
/// remaining moves or time at the upper right corner, with a warning when little is left.
/// </summary>
public abstract partial class ZEraseCornerBattleView : ZEraseBaseBattleView
{
    private const float BoardScale = 0.92f;
    /// <summary>
    /// The highest number written as text: 98 moves appear as a number, 99 as the icon.
    /// </summary>
    private const int MostMovesShown = 98;

    public SceneObject content = null!;
    public Widget MapArea = null!;
    public Transform FlyTargetContainer = null!;
    public SceneObject CloseButton = null!;
    public Transform LeftPanel = null!, RightPanel = null!;
    public float LeftPanelAlignmentOffsetY, RightPanelAlignmentOffsetY;

    /// <summary>The limits in seconds and moves for the warning.</summary>
    public int WarningLimitTime = 10, WarningLimitMove = 5;
    public SceneObject MoveLimitRoot = null!, TimeLimitRoot = null!;
    public Label MoveLimitLabel = null!, TimeLimitLabel = null!;

    /// <summary>Shown instead of the number if there are more moves than the label can display.</summary>
    public SceneObject MoveLimitIcon = null!;
    public ClipPlayer RootRedWaring = null!, TimeRedWaring = null!;

    private bool _isShowMoveLimit;

    protected ZEraseMapController _mapController { get; private set; } = null!;
    /// <summary>
    /// This is null until the first Init, despite its type; Init and OnObjectDestroyed rely on that
    /// to tell whether a battle was ever bound.
    /// </summary>
    protected ZEraseRuntimeData _runtime { get; private set; } = null!;

    public override void Init(ZEraseMapController controller)
    {
        // If a battle is restarted, the same screen is used again.
        bool isFirst = _runtime == null;
        // This must happen before _runtime is replaced. Otherwise, the old battle's data would
        // keep calling this screen.
        if (!isFirst) _runtime!.MoveChangeEvent -= OnLimitChangeRefresh;
        (_mapController, _runtime) = (controller, controller.eraseRuntime);
        _runtime.MoveChangeEvent += OnLimitChangeRefresh;
        if (isFirst) AddListen();
        InitTarget();
        InitLimit();
        CloseButton.SetActive(_runtime.showCloseBtn);
        LeftAndRightPanelAlignment();
    }

    public override void DoFinishBooster(string boosterId, bool dontShowTip)
    {
    }

    public override void SetHide(bool hide) => content.SetActive(!hide);

    public override void UpdateNewLevel()
    {
    }

    public override void SetReturnButtonEnabled(bool enable)
    {
    }

    public override Widget? GetMapArea() => MapArea;
    /// <summary>
    /// These getters have nothing to point to on this screen. Zero is also a valid position, so
    /// callers cannot recognize a missing element by it, unlike null.
    /// </summary>
    public override Vector3 GetFestivalCurrencyPosition() => Vector3.Zero;
    public override Vector2 GetTargetSize(ZLvTarget target) => Vector2.Zero;
    public override Transform GetFlyTargetContainer() => FlyTargetContainer;

    public override void OnTargetComplete()
    {
    }

    public override Vector3 GetHammerPos() => Vector3.Zero;
    public override Transform? GetHummer() => null;
    public override Vector3 GetCoinTargetIconPos() => Vector3.Zero;
    public override Vector3 GetLimitLabelTimePos() => Vector3.Zero;
    public override Vector3 GetLimitLabelMovePos() => Vector3.Zero;

    public void OnClickClose(SceneObject go)
    {
        if (_mapController != null) OnReturnClick(_mapController);
    }

    /// <summary>Registers the event handlers. Called once, before the first battle on this screen.</summary>
    protected virtual void AddListen()
    {
        ListenToGoals();
        MainCameraManager.Instance?.ActiveShadowCamera(false);
        EventListener.Get(CloseButton).onClick = OnClickClose;
    }

    protected void OnCreated()
    {
        if (UIManager.instance?.matchLayer is { } layer) GetComponent<Panel>()?.SetAnchor(layer.SceneObject, 0, 0, 0, 0);
        _sendPushEvent = false;
    }

    protected virtual void OnObjectDestroyed()
    {
        // Without Init, there is no subscription to remove, and AddListen has not switched the
        // shadow camera off.
        if (_runtime == null) return;
        _runtime.MoveChangeEvent -= OnLimitChangeRefresh;
        MainCameraManager.Instance?.ActiveShadowCamera(true);
    }

    private void InitLimit()
    {
        // This must be set before the refresh below, which chooses the label and the warning limit
        // by it. A mode other than MOVE is displayed as time.
        _isShowMoveLimit = _runtime.mode == ZMapMode.MOVE;
        UITools.SetActiveVirtual(MoveLimitRoot, _isShowMoveLimit);
        UITools.SetActiveVirtual(TimeLimitRoot, !_isShowMoveLimit);
        OnLimitChangeRefresh();
    }

    /// <summary>Moves the panels to the corners of the current board.</summary>
    private void LeftAndRightPanelAlignment()
    {
        if (_mapController.eraseMap is not { } board) return;
        var middle = MapArea.Transform.LocalPosition;
        // Half the scaled width and the upper edge of the board: nine columns give 9 * 0.92 * 0.5
        // = 4.14 cells to each side of the middle. The results are assigned as local positions, so
        // MapArea and the panels need matching parent coordinates.
        float half = board.width * ZEraseDefine.CELL_SIZE * BoardScale * 0.5f, top = board.height * ZEraseDefine.CELL_SIZE * BoardScale * 0.5f + middle.Y;
        Widget left = LeftPanel.GetComponent<Widget>()!, right = RightPanel.GetComponent<Widget>()!;
        // Half the panel's own size is added so that its outer edge, not its middle, lines up with
        // the board's edge.
        LeftPanel.LocalPosition = new Vector3(middle.X - half + left.width * 0.5f, left.height * 0.5f + top + LeftPanelAlignmentOffsetY, 0);
        RightPanel.LocalPosition = new Vector3(middle.X + half - right.width * 0.5f, right.height * 0.5f + top + RightPanelAlignmentOffsetY, 0);
    }

    private void OnLimitChangeRefresh()
    {
        bool isLow;
        if (_isShowMoveLimit)
        {
            int moves = _runtime.moveLeft;
            MoveLimitLabel.text = moves.ToString();
            MoveLimitLabel.SceneObject.SetActive(moves <= MostMovesShown);
            MoveLimitIcon.SetActive(moves > MostMovesShown);
            isLow = moves <= WarningLimitMove;
        }
        else
        {
            // Rounding up keeps the display at 1 until the time has really run out: 0.2 seconds
            // left still count as 1.
            TimeLimitLabel.text = GetTimeStr((int)MathF.Ceiling(_runtime.timeLeft), out int minutes, out int seconds);
            isLow = minutes == 0 && seconds <= WarningLimitTime;
        }

        // The warning clips start only when the state changes. With a limit of 5, the step from 6
        // to 5 moves plays them, and the step from 5 to 4 leaves them running.
        if (RootRedWaring.SceneObject.ActiveSelf == isLow) return;
        Warn(RootRedWaring, isLow);
        Warn(TimeRedWaring, isLow && !_isShowMoveLimit);
    }

    private static void Warn(ClipPlayer warning, bool isOn)
    {
        warning.SceneObject.SetActive(isOn);
        if (isOn) warning.Play();
    }
}
