/*
 * Translates touch gestures into data and flags for the map camera. The handlers store positions
 * and pinch steps in the shared CameraContext and then set B_SWIPE or B_PINCH; they do not move
 * the camera themselves.
 */
using Cinderhold.Engine;

namespace Cinderhold;

// Handles the gestures and the mouse wheel.
public partial class CameraManager
{
    private bool touchGesturesAdded;

    public void AddTouchGestures()
    {
        // A second subscription would run each handler twice per gesture, and a single removal
        // would leave one behind.
        if (touchGesturesAdded) return;
        touchGesturesAdded = true;
        Gestures.TouchStart += OnTouchStart;
        Gestures.SwipeStart += OnSwipeStart;
        Gestures.Swipe += OnSwipe;
        Gestures.SwipeEnd += OnSwipeEnd;
        // Drags share the swipe handlers, so both move the map alike.
        Gestures.DragStart += OnSwipeStart;
        Gestures.Drag += OnSwipe;
        Gestures.DragEnd += OnSwipeEnd;
        Gestures.PinchIn += OnPinchIn;
        Gestures.PinchOut += OnPinchOut;
        Gestures.PinchEnd += OnPinchEnd;
    }

    public void RemoveTouchGestures()
    {
        if (!touchGesturesAdded) return;
        touchGesturesAdded = false;
        Gestures.TouchStart -= OnTouchStart;
        Gestures.SwipeStart -= OnSwipeStart;
        Gestures.Swipe -= OnSwipe;
        Gestures.SwipeEnd -= OnSwipeEnd;
        Gestures.DragStart -= OnSwipeStart;
        Gestures.Drag -= OnSwipe;
        Gestures.DragEnd -= OnSwipeEnd;
        Gestures.PinchIn -= OnPinchIn;
        Gestures.PinchOut -= OnPinchOut;
        Gestures.PinchEnd -= OnPinchEnd;
    }

    public void OnTouchStart(TouchGesture gesture)
    {
        // The right side of the assignment below is evaluated first, so IsMoving tells whether
        // this touch stopped a glide.
        if (gesture.FingerIndex != 0 || _context == null) return;
        (IsMoving, _context.continueScroll) = (_context.continueScroll, false);
        Set(B_PINCH, false);
    }

    public void OnSwipeStart(TouchGesture gesture)
    {
        // Follow runs first, so the position is already stored when the flag changes.
        if (Follow(gesture)) Set(B_SWIPE, true);
    }

    public void OnSwipe(TouchGesture gesture) => Follow(gesture);

    public void OnSwipeEnd(TouchGesture gesture)
    {
        if (Follow(gesture)) Set(B_SWIPE, false);
    }

    /// <summary>
    /// Fingers moving together raise the pinch value in DoPinch and thus the scale, which moves the
    /// camera away.
    /// </summary>
    public void OnPinchIn(TouchGesture gesture) => Pinch(gesture, pinchIn: true);
    public void OnPinchOut(TouchGesture gesture) => Pinch(gesture, pinchIn: false);
    /// <summary>
    /// A step that is still pending stays in the context until DoPinch takes it.
    /// </summary>
    public void OnPinchEnd(TouchGesture gesture) => Set(B_PINCH, false);

    /// <summary>Stores the position of the first finger. Returns false for any other finger.</summary>
    private bool Follow(TouchGesture gesture)
    {
        if (gesture.FingerIndex != 0 || _context == null) return false;
        (_context.curGesturePos, _context.deltaTime) = (gesture.Position, gesture.DeltaTime);
        return true;
    }

    private void Pinch(TouchGesture gesture, bool pinchIn)
    {
        // Each event replaces the pending step instead of adding to it. DoPinch caps the time: a
        // deltaPinch of 40 over 0.05 seconds counts as 0.0333 seconds and changes the pinch value
        // by about 0.47.
        if (gesture.TouchCount > 2 || _context == null) return;
        (_context.pinchNew, _context.pinchIn) = (true, pinchIn);
        (_context.deltaPinch, _context.deltaTime) = (gesture.DeltaPinch, gesture.DeltaTime);
        Set(B_PINCH, true);
    }
}
