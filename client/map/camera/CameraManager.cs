using System;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.FSM;

namespace Cinderhold;

/// <summary>
/// Controls the camera of the town and the world with a state machine: it rests, follows a swipe or a pinch, or performs a scripted
/// movement.
/// </summary>
public partial class CameraManager
{
    public const string B_SWIPE = "swipe", B_PINCH = "pinch", B_MOVE = "move";

    private static readonly Condition
        CON_SWIPE_TRUE = Is(B_SWIPE, true), CON_SWIPE_FALSE = Is(B_SWIPE, false),
        CON_PINCH_TRUE = Is(B_PINCH, true), CON_PINCH_FALSE = Is(B_PINCH, false),
        CON_MOVE_TRUE = Is(B_MOVE, true), CON_MOVE_FALSE = Is(B_MOVE, false);

    // If several transitions from a state are possible, the first one is used.
    private static readonly (int From, int To, Condition When)[] _transitions =
    [
        (CameraConst.IdleState, CameraConst.SwipeState, CON_SWIPE_TRUE),
        (CameraConst.SwipeState, CameraConst.IdleState, CON_SWIPE_FALSE),
        (CameraConst.IdleState, CameraConst.PinchState, CON_PINCH_TRUE),
        (CameraConst.SwipeState, CameraConst.PinchState, CON_PINCH_TRUE),
        (CameraConst.PinchState, CameraConst.IdleState, CON_PINCH_FALSE),
        (CameraConst.IdleState, CameraConst.MoveState, CON_MOVE_TRUE),
        (CameraConst.SwipeState, CameraConst.MoveState, CON_MOVE_TRUE),
        (CameraConst.PinchState, CameraConst.MoveState, CON_MOVE_TRUE),
        (CameraConst.MoveState, CameraConst.IdleState, CON_MOVE_FALSE),
    ];

    private static CameraManager? _instance;

    private bool _isInit;
    private CameraContext? _context;
    private StateMachine? _fsm;
    private Action<float, int, int>? _onViewDistanceChanged;

    public static CameraManager instance => _instance ??= new CameraManager();

    /// <summary>
    /// Raised with the scale, the previous level of detail and the new one. Only handlers that were added before
    /// <see cref="Initialize"/> are called.
    /// </summary>
    public event Action<float, int, int>? OnViewDistanceChanged
    {
        add => _onViewDistanceChanged += value;
        remove => _onViewDistanceChanged -= value;
    }

    /// <summary>Whether the camera is updated. If not, it does not move.</summary>
    public bool IsRunning { get; set; }
    public bool Initialized => _isInit;

    /// <summary>Whether the camera was still moving when the last touch began.</summary>
    public bool IsMoving { get; set; }

    /// <summary>The current state, as in <see cref="CameraConst"/>; -1 if there is none.</summary>
    public int CameraState => _fsm?.curState?.id ?? -1;
    public CameraContext? CameraContext => _context;

    private CameraContext Context => _context ?? throw new InvalidOperationException("the map camera is used before Initialize");

    public static void ResetStatic() => _instance = null;

    public void Initialize(Camera camera, Vector3 defaultCenter, CameraConfig config, int defaultLevel, float maxScale)
    {
        if (_isInit) return;
        IsRunning = _isInit = true;
        _context = new CameraContext();
        _context.Init(camera, config, maxScale, _onViewDistanceChanged);

        _fsm = new StateMachine();
        _fsm.AddState(new CameraIdleState(), true);
        _fsm.AddState(new CameraPinchState(), false);
        _fsm.AddState(new CameraSwipeState(), false);
        _fsm.AddState(new CameraMoveState(), false);
        _fsm.Blackboard.AddData(CameraConst.CAMERA_CONTEXT, _context);
        foreach (string name in (string[])[B_SWIPE, B_PINCH, B_MOVE]) _fsm.AddParam(new ParamBoolean(name));
        foreach (var (from, to, when) in _transitions) _fsm.SetTransition(from, to, [when]);
        _fsm.Start();
    }

    /// <summary>Resets the manager to its state before <see cref="Initialize"/>. The gesture handlers remain subscribed.</summary>
    public void Recycle()
    {
        _context = null;
        _fsm = null;
        IsRunning = false;
        _isInit = false;
    }

    /// <summary>Updates the camera. Must be called once per frame.</summary>
    public void Update()
    {
        if (_isInit && IsRunning) _fsm?.Update();
    }

    public CameraConfig GetConfig() => Context.cameraConfig;
    public float GetCurrentScale() => _context?.curScale ?? 0;
    public int GetCurrentLod() => Context.curLevel;
    public Vector3 GetCameraPosition() => Context.position;
    public float GetClampScale(float scale) => Context.ClampScale(scale);

    /// <summary>Sets the minimum for later changes of the scale. The current scale is not changed.</summary>
    public void SetMinScale(float scale) => Context.minScale = scale;

    public void MoveCameraQuickToPosition(Vector3 worldPos) => Context.position = worldPos;
    public void ChangeCameraScale(float scale) => Context.ChangeScale(scale, false);

    public void WidenLens(float factor)
    {
        if (Context.lensWidening == factor) return;
        Context.lensWidening = factor;
        Context.ChangeScale(Context.curScale, true);
    }

    private static Condition Is(string param, bool value) => new(param, value, ConditionType.Equals);

    private void Set(string param, bool value) => _fsm?.SetParamValue(param, value);
}
