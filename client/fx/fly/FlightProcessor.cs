using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using Drowsel.Util;

namespace ParticleEffect;

/// <summary>
/// Base of the flights that are made of tweens. It ends the tweens together with the flight, and can put the object on a carrier.
/// </summary>
public abstract class FlightProcessor(SceneObject particle, BaseAnimationProcessorContext baseContext) : BaseAnimationProcessor(particle, baseContext)
{
    /// <summary>An ease that overshoots by a quarter and then returns to the end.</summary>
    protected static readonly AnimationCurve Burst = new(
        new AnimationCurve.Key { Time = 0, Value = 0, InSlope = 2, OutSlope = 6.31f },
        new AnimationCurve.Key { Time = 0.4f, Value = 1.25f, InSlope = 0.54f, OutSlope = 0.54f },
        new AnimationCurve.Key { Time = 1, Value = 1 });

    private readonly List<Tween> _kept = [];
    private UIFollowTarget? parentUIFollowTarget;
    private Transform? parentTransform;
    private bool hasManuallyStop;

    protected Transform transform => particle.Transform;

    /// <summary>The parent of the object after the flight.</summary>
    protected virtual Transform Root => SceneObjectPool2.instance.uiPoolParent;

    /// <summary>
    /// Returns the position of an object in a row around the source. The row is raised by the height, in a direction that is
    /// rotated by alpha radians.
    /// </summary>
    protected static Vector3 calculateEndPosition(int index, int totalCount, Vector3 startPos, float cellWidth, float height, float alpha)
    {
        float first = totalCount % 2 != 0 ? totalCount / -2 * cellWidth : cellWidth * 0.5f - totalCount * cellWidth * 0.5f;
        return startPos + new Vector3(index * cellWidth + first - MathF.Sin(alpha) * height, MathF.Cos(alpha) * height, 0);
    }

    /// <summary>Creates a movement along x and y. The z coordinate keeps its current value.</summary>
    protected static ValueTween<Vector3> Move(Transform moved, Vector3 to, float seconds, bool local = true) =>
        local ? moved.TweenLocalPosition(to with { Z = moved.LocalPosition.Z }, seconds) : moved.TweenPosition(to with { Z = moved.Position.Z }, seconds);

    /// <summary>Registers a tween that ends together with the flight.</summary>
    protected T Keep<T>(T tween) where T : Tween
    {
        _kept.Add(tween);
        return tween;
    }

    /// <summary>Puts the object on a carrier that follows a target on the screen.</summary>
    protected void Follow(Transform target, Transform? root = null, bool evenUnseen = false)
    {
        if (SceneObjectPool2.instance.SpawnUIFollowTarget(baseContext.processorNum) is not { } carrier) return;
        parentUIFollowTarget = carrier;
        if (root != null)
        {
            Hang(carrier.Transform, root);
            Hang(transform, carrier.Transform);
        }
        else CommonUtil.SetParentToCurrentPosition(transform, carrier.Transform);
        (carrier.target, carrier.Enabled) = (target, true);
        if (evenUnseen) carrier.disableIfInvisible = false;
        carrier.ForceUpdate();
        carrier.SceneObject.SetActive(true);
    }

    /// <summary>The local position of the carrier that follows a target, or zero without one.</summary>
    protected Vector3 FollowerPlace => parentUIFollowTarget is { } follower ? follower.Transform.LocalPosition : Vector3.Zero;
    protected Transform? Follower => parentUIFollowTarget?.Transform;

    /// <summary>Puts the object on an empty carrier at its place, so that both can move.</summary>
    protected Transform Carry(Transform? root = null)
    {
        parentTransform = SceneObjectPool2.instance.SpawnEmptyGO(baseContext.processorNum, null, root)!.Transform;
        CommonUtil.SetParentToCurrentPosition(transform, parentTransform);
        return parentTransform;
    }

    /// <summary>Starts the last part of the flight, to a fixed or a moving target.</summary>
    /// <param name="startTime">The game time at which the last part begins.</param>
    /// <param name="hasArrived">Decides whether the object has arrived, from the remaining seconds and the distance.</param>
    protected void FlyHome(Transform moved, float seconds, float delay, double startTime,
        ParticleEffectManager.RequestEndPosDelegate? requestEndPos, Func<float, float, bool> hasArrived, bool local)
    {
        var move = Keep(Move(moved, requestEndPos?.Invoke() ?? baseContext.endPos, seconds, local).WithEase(Ease.Linear).WithDelay(delay));
        if (requestEndPos == null)
        {
            move.OnComplete(OnStepFinishEvent);
            return;
        }
        move.OnUpdate(() =>
        {
            var (target, now) = (requestEndPos(), local ? moved.LocalPosition : moved.Position);
            float left = Math.Max(0, seconds - (float)(Time.Now - startTime));
            if (hasArrived(left, Vector3.Distance(target, now))) OnStepFinishEvent();
            else move.ChangeEnd(target with { Z = now.Z }, left);
        }).OnKill(() =>
        {
            if (!hasManuallyStop) D.error("{0}: a flight was killed by the tween engine", GetType().DeclaringType?.Name);
        });
    }

    /// <summary>Fades the object from full opacity.</summary>
    protected TweenAlpha Fade(float to, float delay, float duration)
    {
        var alpha = particle.GetComponent<TweenAlpha>() is { } found && found != null ? found : particle.AddComponent<TweenAlpha>();
        alpha.from = 1;
        alpha.to = to;
        alpha.delay = delay;
        alpha.duration = duration;
        alpha.ResetToBeginning();
        alpha.PlayForward();
        (alpha.method, alpha.style) = (WidgetTween.Method.EaseOut, WidgetTween.Style.Once);
        return alpha;
    }

    protected override void DoStopProcessor()
    {
        // The pulse of a target may end after its flight was stopped. By then the object may fly again, in another emission.
        if (hasManuallyStop) return;
        hasManuallyStop = true;
        foreach (var tween in _kept) tween.Kill();
        _kept.Clear();
        if (particle != null) Land();
        if (parentTransform != null) SceneObjectPool2.instance.Recycle(parentTransform.SceneObject);
        if (parentUIFollowTarget != null)
        {
            parentUIFollowTarget.target = null;
            SceneObjectPool2.instance.Recycle(parentUIFollowTarget.SceneObject);
        }
        (parentTransform, parentUIFollowTarget) = (null, null);
    }

    protected virtual void Land() => transform.SetParent(Root);

    private static void Hang(Transform hung, Transform parent)
    {
        hung.SetParent(parent, keepWorldPlacement: false);
        CommonUtil.ResetTransform(hung);
    }
}
