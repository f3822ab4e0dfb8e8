using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace Drowsel.PopupMenu.Animation;

/// <summary>The base of all item animations. One movement plays at a time; the next one stops it without a callback.</summary>
public abstract class ItemAnimation(float speed) : IPopupMenuItemAnimation
{
    private Tween? _running;

    public SceneObject? target { get; set; }
    public float speed { get; set; } = speed;

    public bool PlayForward(float delay, MenuAnimationCallback? callback) => Play(true, delay, callback);
    public bool PlayBackward(float delay, MenuAnimationCallback? callback) => Play(false, delay, callback);
    public void GoFront() => Go(false);
    public void GoEnd() => Go(true);

    /// <summary>Starts the movement to its end or back to its start.</summary>
    /// <param name="finished">To be called when the movement has finished, but not when it is interrupted.</param>
    protected abstract Tween Begin(Transform moved, bool toEnd, float seconds, float delay, Action finished);

    protected abstract void Jump(Transform moved, bool toEnd);

    /// <summary>Scales an object and calls back at the end.</summary>
    protected static Tween Scale(Transform moved, Vector3 to, float seconds, float delay, Action finished) =>
        moved.TweenScale(to, seconds).WithDelay(delay).OnComplete(finished);

    private bool Play(bool toEnd, float delay, MenuAnimationCallback? callback)
    {
        _running?.Kill();
        _running = null;
        if (target == null) return false;
        _running = Begin(target.Transform, toEnd, 1 / speed, delay, () => callback?.Invoke(this));
        return true;
    }

    private void Go(bool toEnd)
    {
        _running?.Kill();
        _running = null;
        if (target != null) Jump(target.Transform, toEnd);
    }
}
