using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Recognizes the pinch and the twist of two fingers.</summary>
internal sealed class TwoFingers
{
    private readonly TouchGesture _gesture = new() { TouchCount = 2 };
    private Finger? _first, _second;
    private Vector2 _between;
    private bool _pinched;

    public bool IsActive => _first != null;

    public void Begin(Finger first, Finger second)
    {
        first.CutShort();
        second.Ignore();
        _first = first;
        _second = second;
        _between = second.Position - first.Position;
        _pinched = false;
        _gesture.StartPosition = _gesture.Position = (first.Position + second.Position) / 2;
        _gesture.ActionTime = 0;
    }

    public void Follow()
    {
        if (_first == null || _second == null) return;
        if (!IsDown(_first) || !IsDown(_second))
        {
            End();
            return;
        }
        Vector2 between = _second.Position - _first.Position, middle = (_first.Position + _second.Position) / 2;
        float wider = between.Length() - _between.Length();
        float turned = Rotation.SignedAngle(_between, between);
        _gesture.DeltaPosition = middle - _gesture.Position;
        _gesture.Position = middle;
        _between = between;
        _gesture.DeltaTime = Time.UnscaledDeltaTime;
        _gesture.DeltaPinch = MathF.Abs(wider);
        _gesture.TwistAngle = turned;
        _gesture.ActionTime += _gesture.DeltaTime;
        if (wider != 0 && Gestures.PinchEnabled)
        {
            _pinched = true;
            Gestures.Raise(GestureKind.Pinch, _gesture);
            Gestures.Raise(wider > 0 ? GestureKind.PinchOut : GestureKind.PinchIn, _gesture);
        }
        if (turned != 0 && Gestures.TwistEnabled) Gestures.Raise(GestureKind.Twist, _gesture);
    }

    /// <summary>Ends the gesture when a third finger touches the screen.</summary>
    public void Cancel()
    {
        End();
        Gestures.Raise(GestureKind.CancelTwoFingers, _gesture);
    }

    public void End()
    {
        bool pinched = _pinched;
        Forget();
        _gesture.DeltaPinch = 0;
        if (pinched) Gestures.Raise(GestureKind.PinchEnd, _gesture);
    }

    public void Forget()
    {
        _first = null;
        _second = null;
        _pinched = false;
    }

    private static bool IsDown(Finger finger)
    {
        foreach (var touch in Input.Touches)
            if (touch.Id == finger.Id) return !touch.IsOver;
        return false;
    }
}
