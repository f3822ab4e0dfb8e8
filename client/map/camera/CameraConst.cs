namespace Cinderhold;

/// <summary>The ids of the map camera's states. Damping and out-of-scale have no state of their own: the idle state glides.</summary>
public static class CameraConst
{
    public const int IdleState = 1, PinchState = 2, SwipeState = 3, DamppingState = 4, MoveState = 5, OutOfScaleState = 6;

    /// <summary>The key of the <see cref="CameraContext"/> on the state machine's blackboard.</summary>
    public const string CAMERA_CONTEXT = "CameraContext";
}
