using System.Numerics;

namespace Cinderhold;

/// <summary>A finger goes down and away. It counts as soon as it is far enough, and once for each touch.</summary>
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
