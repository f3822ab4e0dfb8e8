using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The scale and rotation of pictures on the map. The camera looks down at an angle of 30 degrees, so a square tile appears as a
/// diamond with the ratio 2 : 1, and pictures face the camera.
/// </summary>
public static class MapPicture
{
    /// <summary>The scale at which a picture with a diamond of 256 pixels covers one tile of the town.</summary>
    public const float ScalePerTile = 0.005524f;

    /// <summary>The rotation of a standing picture in the world.</summary>
    public static readonly Quaternion Upright = Rotation.FromEuler(-60, 180, 0);
}
