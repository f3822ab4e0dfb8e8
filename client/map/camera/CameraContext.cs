using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The camera rig and the data that the states of the camera share. The container is at the point of the map at which the camera
/// looks; the camera is its child at the local position (0, -scale, scale).
/// </summary>
public class CameraContext
{
    private const float LongestPinchStep = 0.0333333f, PinchRate = 1.4142135f * 0.25f;

    public CameraConfig cameraConfig = null!;
    public Camera mainCamera = null!;
    public readonly List<Camera> childCameras = [];
    public Transform transform = null!, container = null!;

    /// <summary>The latest position of the swiping finger, in pixels.</summary>
    public Vector2 curGesturePos;

    /// <summary>pinchNew: whether a pinch step is pending. pinchIn: whether the fingers moved toward each other.</summary>
    public bool pinchNew, pinchIn;
    public float deltaPinch, deltaTime;

    /// <summary>Whether the camera is still moving after a swipe.</summary>
    public bool continueScroll;
    public readonly ScrollMoveContext scrollMoveContext = new();

    /// <summary>The factor by which the field of view is widened: 2 shows twice as much of the map.</summary>
    public float lensWidening = 1;

    private float _maxScale, _minScale, _curScale;
    private int _curLevel = -1;

    public bool needMove;
    public Vector3 nextSwipePos;
    public bool needScale;
    public float nextZ = 1, scaleStep = 0.1f, stepFactor = 0.4f;

    /// <summary>The callback of a movement request that the move state has not accepted yet.</summary>
    public Action<bool, Vector3>? onMapMoveComplete;

    /// <summary>Called with true when a swipe starts and with false when it ends.</summary>
    public Action<bool>? onMapDrag;

    public float currentPinchValue;

    private MapCameraInfo[] _cameraInfos = [];
    private MapCameraInfo _curCameraInfo = null!;
    private Action<float, int, int>? _onViewDistanceChanged;
    private Vector3 _position;

    public float minScale { get => _minScale; set => _minScale = value; }
    public float maxScale { get => _maxScale; set => _maxScale = value; }
    public float curScale => _curScale;
    public int curLevel { get => _curLevel; set => _curLevel = value; }

    public Vector3 position
    {
        get => container.Position;
        set
        {
            // A NaN would remain in the container's position permanently.
            if (!IsFinite(value)) return;
            _position = value;
            container.Position = _position;
        }
    }

    internal static bool IsFinite(Vector3 point) => float.IsFinite(point.X + point.Y + point.Z);

    public void Init(Camera camera, CameraConfig config, float maxScale, Action<float, int, int>? onViewDistanceChanged)
    {
        cameraConfig = config;
        _onViewDistanceChanged = onViewDistanceChanged;
        mainCamera = camera;
        transform = camera.Transform;
        childCameras.Clear();
        foreach (var child in transform.Children)
            if (child.GetComponent<Camera>() is { } childCamera) childCameras.Add(childCamera);
        container = transform.Parent ?? throw new ArgumentException($"'{camera.Name}': expected a camera inside a container, got a root");
        _cameraInfos = config.mapCameraInfo;
        (_minScale, _maxScale) = (_cameraInfos[0].z, MathF.Min(maxScale, _cameraInfos[^1].z));
        ChangeScale(_cameraInfos[0].z, false);
    }

    public float ClampScale(float value) => value < _minScale ? _minScale : value >= _maxScale ? _maxScale : value;

    public void ChangeScale(float value, bool ignoreLimit)
    {
        float scale = ignoreLimit ? value : ClampScale(value);
        if (!float.IsFinite(scale)) return;
        var (previousScale, previousLevel) = (_curScale, _curLevel);
        _curLevel = LevelAt(scale);
        _curCameraInfo = _cameraInfos[_curLevel];
        _curScale = scale;
        transform.LocalPosition = new Vector3(0, -scale, scale);
        currentPinchValue = PinchValueAt(scale);
        SetLens(FieldOfViewAt(scale), _curCameraInfo.farClip);
        if ((int)(previousScale * 10000) != (int)(value * 10000)) _onViewDistanceChanged?.Invoke(scale, previousLevel, _curLevel);
    }

    /// <summary>Applies the pending pinch step, if there is one.</summary>
    public void DoPinch()
    {
        if (!pinchNew) return;
        pinchNew = false;
        var config = cameraConfig;
        float step = deltaPinch * Math.Clamp(deltaTime, 0, LongestPinchStep) * PinchRate;
        float limit = pinchIn ? config.PINCH_MAX_VALUE + config.OVER_Z : config.PINCH_MIN_VALUE - config.OVER_Z;
        if (pinchIn ? currentPinchValue >= limit : currentPinchValue <= limit) return;
        float scale = ScaleAt(pinchIn ? MathF.Min(limit, currentPinchValue + step) : MathF.Max(limit, currentPinchValue - step));

        // The player cannot zoom between the town and the world; only a scripted camera movement can.
        bool leavesZone = SelfCityDataBrdige.isInCity
            ? scale >= _cameraInfos[CameraRunTime.OUT_CITY_LOD_0].z
            : scale <= _cameraInfos[CameraRunTime.OUT_CITY_LOD_2].z;
        if (!leavesZone) ChangeScale(scale, false);
    }

    /// <summary>Keeps the container inside the first block of the world.</summary>
    public void BoundsChecking()
    {
        var first = MapUtils.GlobalGridPosToWorldPos(0, 0);
        var last = MapUtils.GlobalGridPosToWorldPos(MapPlaceConfig.mapBlockGridWidth - 1, MapPlaceConfig.mapBlockGridHeight - 1);
        var at = position;
        var inside = new Vector3(Math.Clamp(at.X, last.X, first.X), Math.Clamp(at.Y, first.Y, last.Y), at.Z);
        if (inside != at) position = inside;
    }

    public void SwitchCameraState(bool enabled)
    {
        if (MainCameraManager.Instance != null) MainCameraManager.Instance.SetMainCameraState(enabled);
        mainCamera.Enabled = enabled;
        foreach (var camera in childCameras) camera.Enabled = enabled;
    }

    private int LevelAt(float scale)
    {
        int level = _cameraInfos.Length - 1;
        while (level > 0 && scale < _cameraInfos[level].z) level--;
        return level;
    }

    private float FieldOfViewAt(float scale)
    {
        if (_curLevel + 1 == _cameraInfos.Length) return _curCameraInfo.fov;
        var next = _cameraInfos[_curLevel + 1];
        return float.Lerp(_curCameraInfo.fov, next.fov, Math.Clamp((scale - _curCameraInfo.z) / (next.z - _curCameraInfo.z), 0, 1));
    }

    private float PinchValueAt(float scale)
    {
        var config = cameraConfig;
        // Below the lower limit, the ratio would be negative, and its root would be NaN.
        float ratio = MathF.Max(0, (scale - config.DEFAULT_MIN_SCALE) / (config.DEFAULT_MAX_SCALE - config.DEFAULT_MIN_SCALE));
        return config.PINCH_MIN_VALUE + (config.PINCH_MAX_VALUE - config.PINCH_MIN_VALUE) * MathF.Pow(ratio, 0.25f);
    }

    private float ScaleAt(float pinchValue)
    {
        var config = cameraConfig;
        float part = Math.Clamp((pinchValue - config.PINCH_MIN_VALUE) / (config.PINCH_MAX_VALUE - config.PINCH_MIN_VALUE), 0, 1);
        return config.DEFAULT_MIN_SCALE + (config.DEFAULT_MAX_SCALE - config.DEFAULT_MIN_SCALE) * MathF.Pow(part, 4);
    }

    private void SetLens(float fieldOfView, float farClip)
    {
        if (lensWidening != 1) fieldOfView = MathF.Atan(MathF.Tan(fieldOfView * MathF.PI / 360) * lensWidening) * 360 / MathF.PI;
        (mainCamera.FieldOfView, mainCamera.FarClip) = (fieldOfView, farClip);
        foreach (var camera in childCameras) (camera.FieldOfView, camera.FarClip) = (fieldOfView, farClip);
    }
}
