using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Zooms the content of a scroll view with two fingers or with the mouse wheel.</summary>
public class PinchZoomComponent : Component
{
    /// <summary>The change of the distance between two fingers, in pixels, that corresponds to one notch of the mouse wheel.</summary>
    private const float PixelsPerNotch = 30;

    public float zoomSpeed = 0.005f, scaleMinValue = 0.6f, scaleMaxValue = 2;

    /// <summary>The object whose colliders, including those of its children, accept the gesture.</summary>
    public SceneObject colliderGo = null!;

    public SceneObject scaleGo = null!;

    /// <summary>The camera of the interface; null for the camera that draws the object.</summary>
    public Camera? uiCamera;

    /// <summary>Replaces the default zoom. The argument is positive when the fingers move toward each other.</summary>
    [NotAuthored] public Action<float>? pinchAction;

    public DragScrollView? dragScrollView;
    public ScrollView? scrollView;

    private Vector2 _lastT0, _lastT1;
    private bool _waitForOneFrame = true;

    public Vector2 GetTouchCenter(Vector2 t0, Vector2 t1) => t0;
    public void GetFakeSecondTouch(Vector2 pos, out Vector2 t1) => t1 = pos + new Vector2(0, 100);

    private void OnFrame()
    {
        if (Input.Touches is not [var first, var second])
        {
            EndPinch();
            if (Input.Wheel != 0) Zoom(-Input.Wheel * PixelsPerNotch, Input.PointerPosition);
        }
        else if (_waitForOneFrame) _waitForOneFrame = false;
        else
        {
            (_lastT0, _lastT1) = (first.Position - first.Delta, second.Position - second.Delta);
            var closing = Vector2.Distance(_lastT0, _lastT1) - Vector2.Distance(first.Position, second.Position);
            Zoom(closing, GetTouchCenter(first.Position, second.Position));
        }
    }

    private void EndPinch()
    {
        _waitForOneFrame = true;
        if (dragScrollView == null || dragScrollView.Enabled) return;
        dragScrollView.Enabled = true;
        if (scrollView != null) scrollView.RestrictWithinBounds(instant: false, horizontal: true, vertical: true);
    }

    private void Zoom(float zoom, Vector2 screen)
    {
        var camera = uiCamera != null ? uiCamera : WidgetInput.FindCamera(SceneObject.Layer);
        if (camera == null || !Physics.Raycast(camera.ScreenRay(screen), out var hit)
            || !hit.Collider!.Transform.IsChildOf(colliderGo.Transform)) return;
        if (dragScrollView != null) dragScrollView.Enabled = false;
        if (pinchAction != null)
        {
            pinchAction(zoom);
            return;
        }
        // The point under the first finger keeps its position on the screen.
        var content = scaleGo.Transform;
        var held = content.InverseTransformPoint(camera.ScreenToWorld(new Vector3(screen, 0)));
        var scale = new Vector3(Math.Clamp(content.LocalScale.X - zoomSpeed * zoom, scaleMinValue, scaleMaxValue));
        content.LocalPosition += (held * (content.LocalScale - scale)) with { Z = 0 };
        content.LocalScale = scale;
    }
}
