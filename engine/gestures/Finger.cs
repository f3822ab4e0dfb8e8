using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The state of one finger between touching the screen and leaving it.</summary>
internal sealed class Finger
{
    private readonly TouchGesture _gesture = new();
    private bool _isMoving, _wasLong;

    public Finger(Touch touch, int index)
    {
        Id = touch.Id;
        Index = index;
        Position = touch.Position;
        _gesture.FingerIndex = index;
        _gesture.StartPosition = touch.Position;
        _gesture.Position = touch.Position;
    }

    public int Id { get; }
    public int Index { get; }
    public Vector2 Position { get; private set; }

    /// <summary>Whether the finger no longer makes gestures of its own.</summary>
    public bool IsIgnored { get; private set; }

    private bool IsDrag => _gesture.PickedObject is not null;
    private bool HasLeftItsPlace => Vector2.Distance(_gesture.StartPosition, Position) > Gestures.MoveTolerance;

    public void Begin(int touchCount)
    {
        (_gesture.PickedObject, _gesture.PickedCamera) = Gestures.Pick(Position);
        _gesture.TouchCount = touchCount;
        Gestures.Raise(GestureKind.TouchStart, _gesture);
    }

    public void Follow(Touch touch, int touchCount)
    {
        Position = touch.Position;
        if (IsIgnored) return;
        _gesture.Position = touch.Position;
        _gesture.DeltaPosition = touch.Delta;
        _gesture.TouchCount = touchCount;
        _gesture.DeltaTime = Time.UnscaledDeltaTime;
        _gesture.ActionTime += Time.UnscaledDeltaTime;
        _gesture.IsOverGui = WidgetInput.IsOverWidget(touch.Position);
        if (touch.Phase == TouchPhase.Canceled) CutShort();
        else if (touch.Phase == TouchPhase.Ended) Lift();
        else Hold();
    }

    public void Ignore() => IsIgnored = true;

    /// <summary>Ends the finger's gesture early, since the touch was cancelled or a gesture of two fingers has begun.</summary>
    public void CutShort()
    {
        if (IsIgnored) return;
        Ignore();
        Gestures.Raise(GestureKind.Cancel, _gesture);
        if (_isMoving) Gestures.Raise(IsDrag ? GestureKind.DragEnd : GestureKind.SwipeEnd, _gesture);
    }

    private void Hold()
    {
        Gestures.Raise(GestureKind.TouchDown, _gesture);
        if (IsIgnored) return;
        if (_isMoving)
        {
            if (_gesture.DeltaPosition != Vector2.Zero) Gestures.Raise(IsDrag ? GestureKind.Drag : GestureKind.Swipe, _gesture);
        }
        else if (HasLeftItsPlace)
        {
            _isMoving = true;
            Gestures.Raise(IsDrag ? GestureKind.DragStart : GestureKind.SwipeStart, _gesture);
        }
        else if (!_wasLong && _gesture.ActionTime >= Gestures.LongTapTime)
        {
            _wasLong = true;
            Gestures.Raise(GestureKind.LongTapStart, _gesture);
        }
    }

    private void Lift()
    {
        Ignore();
        if (_isMoving) Gestures.Raise(IsDrag ? GestureKind.DragEnd : GestureKind.SwipeEnd, _gesture);
        // A double click is one tap: the first half may have moved the map, so that the second one would hit something else.
        else if (!_wasLong && !HasLeftItsPlace && !Input.IsDoubleClick) Gestures.Raise(GestureKind.SimpleTap, _gesture);
        Gestures.Raise(GestureKind.TouchUp, _gesture);
    }
}
