using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Moves its object.</summary>
public sealed class TweenPosition : WidgetTween<TweenPosition, Vector3>
{
    public bool worldSpace;

    public override Vector3 value
    {
        get => worldSpace ? Transform.Position : Transform.LocalPosition;
        set
        {
            if (worldSpace) Transform.Position = value;
            else Transform.LocalPosition = value;
        }
    }
}
