using System.Numerics;
using Cinderhold.Engine;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Grows where it is, sideways unless it is told otherwise.</summary>
public class Expand : ItemAnimation
{
    private readonly Vector3 _startScale;

    // It grows about its own place, whatever the center that scripts name.
    public Expand(Vector3 center, float speed) : this(center, new Vector3(0.01f, 1, 1), speed)
    {
    }

    public Expand(Vector3 center, Vector3 startScale, float speed) : base(speed) => _startScale = startScale;

    protected override Tween Begin(Transform moved, bool toEnd, float seconds, float delay, TweenCall finished) =>
        Scale(moved, toEnd ? Vector3.One : _startScale, seconds, delay, finished);

    protected override void Jump(Transform moved, bool toEnd) => moved.LocalScale = toEnd ? Vector3.One : _startScale;
}
