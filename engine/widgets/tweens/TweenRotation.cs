using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Turns its object through the angles between.</summary>
public sealed class TweenRotation : WidgetTween<TweenRotation, Vector3>
{
    public override Vector3 value { get => Transform.LocalEulerAngles; set => Transform.LocalEulerAngles = value; }
}
