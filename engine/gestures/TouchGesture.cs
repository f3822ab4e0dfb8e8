using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The kinds of gestures. PinchIn means that the fingers come together, for a wider view.</summary>
public enum GestureKind
{
    TouchStart, TouchDown, TouchUp, Cancel,
    SimpleTap, LongTapStart,
    SwipeStart, Swipe, SwipeEnd,
    DragStart, Drag, DragEnd,
    Pinch, PinchIn, PinchOut, PinchEnd, Twist, CancelTwoFingers,
}

public delegate void GestureHandler(TouchGesture gesture);

/// <summary>The data of a gesture. The object is reused for the next event, so listeners must copy what they keep.</summary>
public sealed class TouchGesture
{
    /// <summary>The finger's number; the first one on the screen has 0.</summary>
    public int FingerIndex;
    public int TouchCount;

    /// <summary>Positions in pixels from the lower left corner. With two fingers, the point between them.</summary>
    public Vector2 StartPosition, Position, DeltaPosition;

    /// <summary>The time since the finger came down and since the last frame, in seconds.</summary>
    public float ActionTime, DeltaTime;

    /// <summary>The object that was under the finger when it came down, and the camera through which it was picked.</summary>
    public SceneObject? PickedObject;
    public Camera? PickedCamera;

    /// <summary>Whether the finger is over the interface now. A gesture that begins there is never reported.</summary>
    public bool IsOverGui;

    /// <summary>The change of the distance between the fingers in pixels, always positive.</summary>
    public float DeltaPinch;
    /// <summary>The rotation of the fingers in degrees, positive when counterclockwise.</summary>
    public float TwistAngle;
}
