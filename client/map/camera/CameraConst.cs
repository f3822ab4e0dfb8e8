namespace Cinderhold;

/// <summary>
/// The IDs of the map camera's states. Damping and out-of-scale have no states of their own; the idle state handles the movement
/// after a swipe.
/// </summary>
public static class CameraConst
{
    public const int IdleState = 1, PinchState = 2, SwipeState = 3, DamppingState = 4, MoveState = 5, OutOfScaleState = 6;

    /// <summary>The key of the <see cref="CameraContext"/> on the state machine's blackboard.</summary>
    public const string CAMERA_CONTEXT = "CameraContext";
}
