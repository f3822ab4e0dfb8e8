using System;

namespace Cinderhold.Engine;

/// <summary>Converts a step of the mouse wheel into a short, smooth pinch.</summary>
internal sealed class WheelPinch
{
    // Listeners multiply the distance by the frame's duration. These factors give a step the same effect at any frame rate.
    private const float Reach = 1, Haste = 14;

    // The longest frame duration that listeners take into account.
    private const float LongestStep = 1 / 30f;

    private readonly TouchGesture _gesture = new() { TouchCount = 2 };
    private float _owed;

    public void Follow()
    {
        if (Input.Wheel != 0 && !WidgetInput.IsOverWidget(Input.PointerPosition)) _owed += Input.Wheel;
        if (_owed == 0 || Time.UnscaledDeltaTime <= 0) return;
        float step = _owed * (1 - MathF.Exp(-Haste * Time.UnscaledDeltaTime));
        _owed -= step;
        (_gesture.Position, _gesture.DeltaTime) = (Input.PointerPosition, MathF.Min(Time.UnscaledDeltaTime, LongestStep));
        _gesture.DeltaPinch = MathF.Abs(step) * Reach / _gesture.DeltaTime;
        Gestures.Raise(GestureKind.Pinch, _gesture);
        Gestures.Raise(step > 0 ? GestureKind.PinchOut : GestureKind.PinchIn, _gesture);
        if (MathF.Abs(_owed) < 0.02f) End();
    }

    public void End()
    {
        bool wasTurning = _owed != 0;
        _owed = 0;
        if (wasTurning) Gestures.Raise(GestureKind.PinchEnd, _gesture);
    }

    public void Forget() => _owed = 0;
}
