using System.Numerics;

namespace Cinderhold;

/// <summary>Recognizes a drag. It is reported as soon as the finger has moved far enough, and at most once per touch.</summary>
public class ZGestureDrag(ZGestureRecognizer2d.GestureType type, ZGestureRecognizer2d.GestureRecognized? onRecognized,
    ZGestureRecognizer2d.GestureRecognized? onGestureStart)
    : ZGestureRecognizer2d(type, onRecognized, onGestureStart)
{
    private bool _recognizing;
    private Vector2 _tapBegin;

    public override void OnTouchBegin(Vector2 position)
    {
        (_tapBegin, _recognizing) = (position, true);
        DoStartRecognized(position, position);
    }

    public override void OnTouchMoved(Vector2 position)
    {
        if (_recognizing && EndDrag(position)) _recognizing = false;
    }

    public override void OnTouchEnd(Vector2 position)
    {
        if (!IsAllowed || !_recognizing) return;
        EndDrag(position);
        _recognizing = false;
    }

    private bool EndDrag(Vector2 position)
    {
        if (!IsAllowed || Vector2.Distance(_tapBegin, position) < MoveThreshold) return false;
        DoRecognized(_tapBegin, position);
        return true;
    }
}
