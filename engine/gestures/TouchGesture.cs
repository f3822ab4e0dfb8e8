using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>What the fingers do. Pinch in: they come together, as for a wider view.</summary>
public enum GestureKind
{
    TouchStart, TouchDown, TouchUp, Cancel,
    SimpleTap, LongTapStart,
    SwipeStart, Swipe, SwipeEnd,
    DragStart, Drag, DragEnd,
    Pinch, PinchIn, PinchOut, PinchEnd, Twist, CancelTwoFingers,
}

public delegate void GestureHandler(TouchGesture gesture);

/// <summary>A gesture at one moment. It is used again for the next one: listeners copy what they want to keep.</summary>
public sealed class TouchGesture
{
    /// <summary>0 for the first finger on the screen.</summary>
    public int FingerIndex;
    public int TouchCount;

    /// <summary>In pixels from the lower left; with two fingers the middle between them.</summary>
    public Vector2 StartPosition, Position, DeltaPosition;

    /// <summary>Seconds since the finger came down, and since the last frame.</summary>
    public float ActionTime, DeltaTime;

    /// <summary>What lay under the finger when it came down, and the camera that saw it.</summary>
    public SceneObject? PickedObject;
    public Camera? PickedCamera;

    /// <summary>The finger is over the interface now. What begins there is never told.</summary>
    public bool IsOverGui;

    /// <summary>By how many pixels the fingers came together or went apart; never below 0.</summary>
    public float DeltaPinch;
    /// <summary>Degrees that they turned, counterclockwise above 0.</summary>
    public float TwistAngle;
}
