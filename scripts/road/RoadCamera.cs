using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Lets the player drag, fling and zoom the road. The controller counts in pixels of the window and scales about the picture's origin;
/// this class keeps the picture under the pointer in a window of any size, and the middle of the view in its place at any zoom.
/// </summary>
public sealed class RoadCamera
{
    private const float SmallestScale = 0.7f, LargestScale = 1.35f, HardLimit = 1.15f, GlideSpeed = 4;

    /// <summary>How far the picture reaches to each side, and how far from the window's edge the outermost stops may come.</summary>
    private const float HalfWidth = 780, RoomBelow = 640, RoomAbove = 700;

    private readonly ScreenMoveCtl _mover;
    private readonly SceneObject _ground;
    private readonly Transform _pixels, _picture;
    private readonly float _halfLength;
    private float _scale = 1, _unitsPerPixel = 1, _shownHeight;
    private Vector2 _window;

    /// <param name="moved">Lies between a holder and the picture.</param>
    /// <param name="length">From the first stop to the last; the picture's origin is halfway.</param>
    public RoadCamera(Transform moved, Transform picture, SceneObject ground, float length)
    {
        _ground = ground;
        _pixels = moved.Parent!;
        _picture = picture;
        _halfLength = length / 2;
        _mover = new ScreenMoveCtl(moved, new Vector2(SmallestScale, LargestScale), Vector2.Zero, Vector2.Zero, HardLimit);
        _mover.moveParam.rectLimitScaleRateRange = Vector2.One;
        // A wheel has no release, after which a zoom that went too far would spring back.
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

    /// <summary>Once a frame, after the controller has read the input.</summary>
    public void Follow()
    {
        // Over a window or the chat the wheel is theirs.
        var under = WidgetInput.Raycast(Input.PointerPosition);
        _mover.IsScale = under == _ground || under != null && under.Name == RoadStop.TouchName;
        if (_scale == _mover.CurrentScale && _window == new Vector2(Screen.Width, Screen.Height)) return;
        var middle = -_mover.Point * _unitsPerPixel / _scale;
        float shownBefore = _shownHeight;
        Fit();
        // A window of another height keeps the lower edge of the view, where the open stop is.
        JumpTo(middle + new Vector2(0, (_shownHeight - shownBefore) / 2 / _scale));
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
