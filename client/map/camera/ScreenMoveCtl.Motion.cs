using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The automatic movements of the picture: toward a point, with inertia after a drag, and back into the allowed range.
public partial class ScreenMoveCtl
{
    private const float SlowestGlide = 1, SlowSpringback = 0.5f, PositionSnap = 1, ScaleSnap = 0.01f;

    /// <summary>The speed in pixels per frame.</summary>
    private Vector3 inertiaMoveSpeed;
    private bool isSpringbackMoveX, isSpringbackMoveY, isSpringbackScale;
    private Vector2 springbackSpeed;

    public void OnLateUpdate()
    {
        if (isMovePosition)
        {
            moveFunction?.Invoke();
            SetTargetPosition(isInnerLimit: false);
            if (!isMovePosition && movePositionCallBack is { } arrived)
            {
                movePositionCallBack = null;
                arrived();
            }
        }
        if (isSpringbackMoveX || isSpringbackMoveY)
        {
            if (isSpringbackMoveX) isSpringbackMoveX = !Approach(ref point.X, targetPoint.X, springbackSpeed.X, PositionSnap);
            if (isSpringbackMoveY) isSpringbackMoveY = !Approach(ref point.Y, targetPoint.Y, springbackSpeed.Y, PositionSnap);
            SetTargetPosition(isInnerLimit: false);
        }
        if (!isSpringbackScale) return;
        isSpringbackScale = !Approach(ref currentScale, targetScale, moveParam.scaleSpeed, ScaleSnap);
        SetScale(currentScale);
    }

    /// <summary>Moves a value toward its goal. Returns true when it has arrived.</summary>
    private static bool Approach(ref float value, float goal, float rate, float snap)
    {
        value += (goal - value) * Math.Min(1, Time.DeltaTime * rate);
        if (Math.Abs(goal - value) > snap) return false;
        value = goal;
        return true;
    }

    private void LerpMove()
    {
        point += (targetPoint - point) * Math.Min(1, Time.DeltaTime * moveSpeed);
        if (Vector2.Distance(point, targetPoint) > moveParam.lerpMoveStopDistance) return;
        point = targetPoint;
        isMovePosition = false;
        moveSpeed = moveParam.operateMoveSpeed;
    }

    private void InertiaMove()
    {
        // A diagonal movement may exceed the allowed range slightly.
        bool isOutX = inertiaMoveSpeed.Y != 0 ? IsExceedInertiaRangeX : IsExceedMoveRangeX;
        bool isOutY = inertiaMoveSpeed.X != 0 ? IsExceedInertiaRangeY : IsExceedMoveRangeY;
        if (isOutX || !Glide(ref point.X, ref inertiaMoveSpeed.X))
        {
            if (!isSpringbackMoveX && IsExceedMoveRangeX)
            {
                springbackSpeed.X = SpringbackRate(inertiaMoveSpeed.X);
                targetPoint.X = Within(point.X, XRange);
                isSpringbackMoveX = true;
            }
            inertiaMoveSpeed.X = 0;
        }
        if (isOutY || !Glide(ref point.Y, ref inertiaMoveSpeed.Y))
        {
            if (!isSpringbackMoveY && IsExceedMoveRangeY)
            {
                springbackSpeed.Y = SpringbackRate(inertiaMoveSpeed.Y);
                targetPoint.Y = Within(point.Y, YRange);
                isSpringbackMoveY = true;
            }
            inertiaMoveSpeed.Y = 0;
        }
        if (inertiaMoveSpeed is { X: 0, Y: 0 }) isMovePosition = false;
    }

    /// <summary>Moves a position with decreasing speed. Returns false when the movement has ended.</summary>
    private bool Glide(ref float position, ref float speed)
    {
        if (Math.Abs(speed) <= SlowestGlide) return false;
        // In a very long frame, the speed becomes zero but does not change its direction.
        speed -= speed * Math.Min(1, Time.DeltaTime * moveParam.inertiaAccSpeed);
        position += speed;
        return true;
    }

    private float SpringbackRate(float speed)
    {
        float rate = Math.Abs(speed) * moveParam.springbackSpeedRate;
        if (rate <= SlowSpringback) rate = moveParam.springbackMoveSpeed;
        return Within(rate, new Vector2(moveParam.springbackMoveMinSpeed, moveParam.springbackMoveSpeed));
    }
}
