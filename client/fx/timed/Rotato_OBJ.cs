using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Turns its object without end.</summary>
public class Rotato_OBJ : Component
{
    /// <summary>In degrees per second.</summary>
    public Vector3 rotate;

    private void OnFrame() => Transform.Rotate(rotate * Time.DeltaTime);
}
