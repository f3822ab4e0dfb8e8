/*
 * Moves an item without touching its size; the base class stops the running movement before it
 * calls Begin or Jump.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Moves a menu item from one place to another.</summary>
public class FlyingIn(Vector3 from, Vector3 to, float speed) : ItemAnimation(speed)
{
    private readonly Vector3 _from = from, _to = to;

    /// <summary>
    /// The tween is given only its destination, so no start place is set here.
    /// </summary>
    protected override Tween Begin(Transform moved, bool toEnd, float seconds, float delay, Action finished) =>
        moved.TweenLocalPosition((toEnd ? _to : _from).XY(), seconds).WithDelay(delay).OnComplete(finished);

    protected override void Jump(Transform moved, bool toEnd) => moved.LocalPosition = toEnd ? _to : _from;
}
