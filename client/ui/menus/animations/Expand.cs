using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Lets a menu item grow in its place; by default only its width changes.</summary>
public class Expand : ItemAnimation
{
    private readonly Vector3 _startScale;

    // Scripts pass a center, but the item always grows around its own position.
    public Expand(Vector3 center, float speed) : this(center, new Vector3(0.01f, 1, 1), speed)
    {
    }

    public Expand(Vector3 center, Vector3 startScale, float speed) : base(speed) => _startScale = startScale;

    protected override Tween Begin(Transform moved, bool toEnd, float seconds, float delay, Action finished) =>
        Scale(moved, toEnd ? Vector3.One : _startScale, seconds, delay, finished);

    protected override void Jump(Transform moved, bool toEnd) => moved.LocalScale = toEnd ? Vector3.One : _startScale;
}
