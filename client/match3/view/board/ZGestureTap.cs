using System.Numerics;

namespace Cinderhold;

/// <summary>Recognizes a finger that is put down and lifted at the same position.</summary>
public class ZGestureTap(ZGestureRecognizer2d.GestureType type, ZGestureRecognizer2d.GestureRecognized? onRecognized,
    ZGestureRecognizer2d.GestureRecognized? onGestureStart)
    : ZGestureRecognizer2d(type, onRecognized, onGestureStart)
{
    private bool _recognizing;
    private Vector2 _tapBegin;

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
        if (Vector2.Distance(_tapBegin, position) <= MoveThreshold) DoRecognized(_tapBegin, Vector2.Zero);
        _recognizing = false;
    }
}
