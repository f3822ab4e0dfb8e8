using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The settings of the map camera. The scale grows with the distance of the camera, as explained at <see cref="CameraContext"/>.
/// </summary>
[Authored]
public class CameraConfig
{
    /// <summary>The margin by which a pinch step may exceed the pinch range.</summary>
    public float OVER_Z = 0.5f;
    public float PINCH_MIN_VALUE = 2, PINCH_MAX_VALUE = 42;

    /// <summary>The settings for each level of detail, sorted by scale.</summary>
    public MapCameraInfo[] mapCameraInfo = [];
    public CityHallScaleConfig[] cityHallScaleConfig = [];
    public float MAP_NORMAL_SCALE = 22.5f;

    /// <summary>The scales at the two ends of the pinch range.</summary>
    public float DEFAULT_MAX_SCALE = 300, DEFAULT_MIN_SCALE = 1.5f;

    /// <summary>The time in seconds during which the camera keeps moving after a swipe.</summary>
    public float DAMPING_TIME = 1;
    public float MOVE_CITY_CAMERA_SCALE = 15;
}
