using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Rotates its object continuously.</summary>
public class Rotato_OBJ : Component
{
    /// <summary>The speed in degrees per second.</summary>
    public Vector3 rotate;

    private void OnFrame() => Transform.Rotate(rotate * Time.DeltaTime);
}
