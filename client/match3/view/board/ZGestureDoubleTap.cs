using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Recognizes two taps at the same position in quick succession.</summary>
public class ZGestureDoubleTap(ZGestureRecognizer2d.GestureType type, ZGestureRecognizer2d.GestureRecognized? onRecognized,
    ZGestureRecognizer2d.GestureRecognized? onGestureStart)
    : ZGestureRecognizer2d(type, onRecognized, onGestureStart)
{
    private bool _recognizing;
    private Vector2 _tapBegin;
    private Vector2 _lastTap;

    // The game time of the last tap; negative infinity if there was none.
    private double _lastTapTime = double.NegativeInfinity;

    public override void OnTouchBegin(Vector2 position)
    {
        (_tapBegin, _recognizing) = (position, true);
        DoStartRecognized(position, Vector2.Zero);
    }

    public override void OnTouchMoved(Vector2 position)
    {
        if (Vector2.Distance(_tapBegin, position) > MoveThreshold) _recognizing = false;
    }

    public override void OnTouchEnd(Vector2 position)
    {
        if (!IsAllowed || !_recognizing) return;
        _recognizing = false;
        if (Vector2.Distance(_tapBegin, position) > MoveThreshold) return;

        if (Time.Now - _lastTapTime >= DoubleTapThreshold)
        {
            (_lastTap, _lastTapTime) = (_tapBegin, Time.Now);
            return;
        }
        _lastTapTime = double.NegativeInfinity;
        if (Vector2.Distance(_lastTap, _tapBegin) <= MoveThreshold) DoRecognized(_tapBegin, Vector2.Zero);
    }
}
