using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Follows a target from behind and above, and looks at it.</summary>
public class CustomSmoothFollow : Component
{
    public Transform? target;
    public float distance = 12, height = 25;
    /// <summary>The speed with which the height adapts to the target; 0 adapts at once.</summary>
    public float heightDamping = 1;
    public float rotationDamping = 3;

    private void OnLateFrame()
    {
        if (target == null) return;
        float wanted = target.Position.Y + height, now = Transform.Position.Y;
        float next = heightDamping > 0 ? float.Lerp(now, wanted, float.Clamp(heightDamping * Time.DeltaTime, 0, 1)) : wanted;
        var behind = target.Position - Rotation.FromEuler(new Vector3(0, Transform.EulerAngles.Y, 0)).Rotate(Vector3.UnitZ) * distance;
        Transform.Position = behind with { Y = next };
        Transform.LookAt(target.Position);
    }
}
