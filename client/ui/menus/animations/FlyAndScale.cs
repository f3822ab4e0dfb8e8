/*
 * Runs a move and a scaling side by side, for subclasses that supply only two places and two
 * sizes.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Drowsel.PopupMenu.Animation;

/// <summary>Moves a menu item from one place to another while it changes its size.</summary>
public abstract class FlyAndScale(Vector3 from, Vector3 to, Vector3 startScale, Vector3 endScale, float speed) : ItemAnimation(speed)
{
    private readonly Vector3 _from = from, _to = to, _startScale = startScale, _endScale = endScale;

    /// <summary>
    /// Both tweens start at 0 with the same delay and duration, so they end together; only the
    /// scaling carries the callback, which therefore runs once.
    /// </summary>
    protected override Tween Begin(Transform moved, bool toEnd, float seconds, float delay, Action finished) => Tweens.Sequence()
        .Insert(0, moved.TweenLocalPosition((toEnd ? _to : _from).XY(), seconds).WithDelay(delay))
        .Insert(0, Scale(moved, toEnd ? _endScale : _startScale, seconds, delay, finished));

    protected override void Jump(Transform moved, bool toEnd) =>
        (moved.LocalPosition, moved.LocalScale) = toEnd ? (_to, _endScale) : (_from, _startScale);
}
