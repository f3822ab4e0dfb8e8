using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps a widget above an object in the world, and hides the widget's contents while the object is outside the view.</summary>
public class UIFollowTarget : Component
{
    public Transform? target;
    public Camera? gameCamera;
    public Camera? uiCamera;
    public bool disableIfInvisible = true;
    public bool updatePositionInvisible;

    // An offset in units of the interface.
    public int offsetX;
    public int offsetY;

    private bool mIsVisible;
    private bool mHasInit;

    public bool visible => mIsVisible;

    /// <summary>Moves the widget now instead of at the end of the frame.</summary>
    public void ForceUpdate()
    {
        OnFirstFrame();
        OnLateFrame();
    }

    public void SetVisible(bool value)
    {
        mIsVisible = value;
        foreach (var child in Transform.Children.ToArray()) child.SceneObject.SetActive(value);
    }

    /// <summary>Called after the widget was placed, or when the target is outside the view.</summary>
    protected virtual void OnUpdate(bool isVisible)
    {
    }

    protected void OnFirstFrame()
    {
        if (mHasInit) return;
        mHasInit = true;
        if (target == null)
        {
            Enabled = false;
            return;
        }

        if (gameCamera == null) gameCamera = CameraOf(target.SceneObject.Layer);
        if (uiCamera == null) uiCamera = CameraOf(SceneObject.Layer);
        SetVisible(false);
    }

    protected void OnLateFrame()
    {
        if (target == null || gameCamera == null || uiCamera == null)
        {
            Enabled = false;
            return;
        }

        var seen = gameCamera.WorldToViewport(target.Position);
        var isVisible = IsInSight(seen);
        if (isVisible != mIsVisible) SetVisible(isVisible);
        if (!isVisible && !updatePositionInvisible)
        {
            OnUpdate(false);
            return;
        }

        Transform.Position = uiCamera.ViewportToWorld(seen);
        var place = Transform.LocalPosition;
        Transform.LocalPosition = new Vector3(MathF.Floor(place.X) + offsetX, MathF.Floor(place.Y) + offsetY, 0);
        OnUpdate(isVisible);
    }

    private bool IsInSight(Vector3 seen) =>
        target!.SceneObject.ActiveInHierarchy
        && (seen.Z > 0 || gameCamera!.Orthographic)
        && (!disableIfInvisible || seen is { X: > 0 and < 1, Y: > 0 and < 1 });

    private static Camera? CameraOf(int layer) => Camera.All.FirstOrDefault(camera => (camera.CullingMask >> layer & 1) != 0);
}
