using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// How a drawing stands on the map. The camera looks down at 30 degrees, which makes a square tile the 2 : 1 diamond of
/// the drawings, and a picture faces the camera.
/// </summary>
public static class MapPicture
{
    /// <summary>The scale at which a drawing's diamond of 256 pixels covers one tile of the town.</summary>
    public const float ScalePerTile = 0.005524f;

    /// <summary>The rotation of a standing picture in the world.</summary>
    public static readonly Quaternion Upright = Rotation.FromEuler(-60, 180, 0);
}
