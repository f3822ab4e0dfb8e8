using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The camera's settings for a level of detail.</summary>
[Authored]
public class MapCameraInfo
{
    /// <summary>The scale at which the level begins.</summary>
    public float z;

    /// <summary>The vertical field of view at that scale, in degrees.</summary>
    public float fov;

    public float farClip;
}
