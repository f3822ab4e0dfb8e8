using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Rotates its object through all angles between start and end.</summary>
public sealed class TweenRotation : WidgetTween<TweenRotation, Vector3>
{
    public override Vector3 value { get => Transform.LocalEulerAngles; set => Transform.LocalEulerAngles = value; }
}
