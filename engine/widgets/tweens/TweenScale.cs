using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Scales its object.</summary>
public sealed class TweenScale : WidgetTween<TweenScale, Vector3>
{
    public TweenScale() => from = to = Vector3.One;

    public override Vector3 value { get => Transform.LocalScale; set => Transform.LocalScale = value; }
}
