using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Rotates its object at a constant speed.</summary>
public class Rotate : Component
{
    public Vector3 axis;

    /// <summary>The speed in degrees per second for each unit of the axis.</summary>
    public float rate;

    public bool useWorldSpace;

    private void OnFrame() => Transform.Rotate(axis * ((Time.DeltaTime < 0 ? 0.033f : Time.DeltaTime) * rate), ownAxes: !useWorldSpace);
}
