using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Moves its object.</summary>
public sealed class TweenPosition : WidgetTween<TweenPosition, Vector3>
{
    public bool InWorld;

    public override Vector3 value
    {
        get => InWorld ? Transform.Position : Transform.LocalPosition;
        set
        {
            if (InWorld) Transform.Position = value;
            else Transform.LocalPosition = value;
        }
    }
}
