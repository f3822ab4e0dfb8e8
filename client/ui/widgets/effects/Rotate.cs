using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Turns its object steadily.</summary>
public class Rotate : Component
{
    public Vector3 axis;

    /// <summary>Degrees a second for each unit of the axis.</summary>
    public float rate;

    public bool useWorldSpace;

    private void OnFrame() => Transform.Rotate(axis * ((Time.DeltaTime < 0 ? 0.033f : Time.DeltaTime) * rate), ownAxes: !useWorldSpace);
}
