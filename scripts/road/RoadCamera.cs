using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Lets the player drag, fling and zoom the road. The controller works in window pixels and scales around the picture's origin.
/// This class converts its values, so that the picture follows the pointer in a window of any size, and zooming keeps the middle of
/// the view.
/// </summary>
public sealed class RoadCamera
{
    private const float SmallestScale = 0.7f, LargestScale = 1.35f, HardLimit = 1.15f, GlideSpeed = 4;

    /// <summary>
    /// The distance from the picture's middle to its sides, and how far the view may extend below the first stop and above the last
    /// one.
    /// </summary>
    private const float HalfWidth = 780, RoomBelow = 640, RoomAbove = 700;

    private readonly ScreenMoveCtl _mover;
    private readonly SceneObject _ground;
    private readonly Transform _pixels, _picture;
    private readonly float _halfLength;
    private float _scale = 1, _unitsPerPixel = 1, _shownHeight;
    private Vector2 _window;

    /// <param name="moved">The transform that the controller moves; it is the picture's parent and has a parent of its own.</param>
    /// <param name="length">The distance from the first stop to the last. The picture's origin is halfway between them.</param>
    public RoadCamera(Transform moved, Transform picture, SceneObject ground, float length)
    {
        _ground = ground;
        _pixels = moved.Parent!;
        _picture = picture;
        _halfLength = length / 2;
        _mover = new ScreenMoveCtl(moved, new Vector2(SmallestScale, LargestScale), Vector2.Zero, Vector2.Zero, HardLimit);
        _mover.moveParam.rectLimitScaleRateRange = Vector2.One;
        // The controller springs back from an excessive zoom when the fingers are released. A mouse wheel has no release, so no
        // excess is allowed.
        _mover.moveParam.scaleOuterRange = _mover.moveParam.scaleRange;
        _mover.InitTargetObj(ground, RoadStop.TouchName);
        _mover.SetScale(_scale);
        Fit();
    }

    public void Open() => _mover.OnOpen();

    public void Close() => _mover.OnClose();

    public void Dispose() => _mover.Dispose();

    public void JumpTo(Vector2 place)
    {
        _mover.StopMove(true);
        _mover.Point = PointFor(place);
        _mover.SetTargetPosition(true);
    }

    public void GlideTo(Vector2 place) => _mover.SkipMoveTo(PointFor(place), null, GlideSpeed);

    /// <summary>Updates the picture. Call it once per frame, after the controller has read the input.</summary>
    /// <param name="openStop">The height of the open stop in the picture.</param>
    public void Follow(float openStop)
    {
        // The mouse wheel zooms only while the pointer is over the road, not over a window or the chat.
        var under = WidgetInput.Raycast(Input.PointerPosition);
        _mover.IsScale = under == _ground || under != null && under.Name == RoadStop.TouchName;
        bool isResized = _window != new Vector2(Screen.Width, Screen.Height);
        if (_scale == _mover.CurrentScale && !isResized) return;
        var middle = -_mover.Point * _unitsPerPixel / _scale;
        // A lower window would cut off the open stop, so a view that shows it is centered on it again.
        if (isResized && Math.Abs(middle.Y - openStop) < _shownHeight / 2 / _scale) middle.Y = openStop;
        Fit();
        JumpTo(middle);
    }

    private void Fit()
    {
        var root = UIContainer.uiRoot!;
        _window = new Vector2(Screen.Width, Screen.Height);
        _scale = _mover.CurrentScale;
        _unitsPerPixel = root.UnitsPerPixel;
        _shownHeight = root.ShownHeight;
        _pixels.LocalScale = new Vector3(_unitsPerPixel);
        _picture.LocalScale = new Vector3(1 / _unitsPerPixel);

        float halfHeight = root.ShownHeight / 2f, across = Math.Max(0, HalfWidth - root.DesignWidth / 2f / _scale);
        float lowest = Math.Min(0, -_halfLength + (halfHeight - RoomBelow) / _scale);
        float highest = Math.Max(0, _halfLength - (halfHeight - RoomAbove) / _scale);
        _mover.moveParam.xRange = new Vector2(-across, across) / _unitsPerPixel;
        _mover.moveParam.yRange = new Vector2(-highest, -lowest) / _unitsPerPixel;
    }

    private Vector2 PointFor(Vector2 place)
    {
        var point = -place * _scale / _unitsPerPixel;
        return new Vector2(Math.Clamp(point.X, _mover.XRange.X, _mover.XRange.Y), Math.Clamp(point.Y, _mover.YRange.X, _mover.YRange.Y));
    }
}
