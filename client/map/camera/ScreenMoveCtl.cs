using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Lets the player move and zoom a large picture of the interface. The movement of the pointer in pixels is added to the picture's
/// local position. After a drag the picture keeps moving for a while and returns to its allowed range.
/// </summary>
public partial class ScreenMoveCtl
{
    private const float InertiaRangeRate = 1.15f;

    /// <summary>
    /// Set by elements on the picture. After a click on such an element, the picture does not keep moving. Both flags are reset at
    /// each release.
    /// </summary>
    public static bool isElementOperate, isClickElement;

    private readonly Action _act_InertiaMove, _act_LerpMove;
    private Transform? targetTf, distantTf, middleTf;
    private bool isScale = true;
    private float currentScale, targetScale;

    /// <summary>The picture's position before the outer limits are applied, and the target of the current movement.</summary>
    private Vector2 point, targetPoint;
    private float moveSpeed;
    private Action? movePositionCallBack, moveFunction;
    private bool isMovePosition;
    private SceneObject? targetObj;
    private string? targetBoxName;
    private bool isCheckBytargetBoxName;
    private bool isCanMoveBySelectObj, IsCanMoveBySetting = true;
    private RunTimer? _frames;

    public ScreenMoveCtl(Transform targetTf, Vector2 scaleRange, Vector2 xRange, Vector2 yRange, float outerRangeRate)
    {
        this.targetTf = targetTf;
        (_act_InertiaMove, _act_LerpMove) = (InertiaMove, LerpMove);
        moveParam = new ScreenMoveParam(scaleRange, xRange, yRange, outerRangeRate);
        moveSpeed = moveParam.operateMoveSpeed;
        SetScale(scaleRange.X);
        SetTargetPosition(isInnerLimit: false);
    }

    public ScreenMoveParam moveParam { get; set; }
    public Transform? TargetTf => targetTf;

    /// <summary>Setting this property does not scale the picture; use <see cref="SetScale"/> for that.</summary>
    public float CurrentScale { get => currentScale; set => currentScale = value; }

    /// <summary>Setting this property does not move the picture until the next movement.</summary>
    public Vector2 Point { get => point; set => point = value; }
    public bool IsScale { get => isScale; set => isScale = value; }
    public bool IsCanMove { get => isCanMoveBySelectObj && IsCanMoveBySetting; set => IsCanMoveBySetting = value; }
    public bool IsCanMoveBySelectObj { get => isCanMoveBySelectObj; set => isCanMoveBySelectObj = value; }

    /// <summary>The factor for the allowed range of positions at the current scale.</summary>
    public float RectRangeScaleRate
    {
        get
        {
            var (scales, rates) = (moveParam.scaleRange, moveParam.rectLimitScaleRateRange);
            float share = scales.Y == scales.X ? 0 : (currentScale - scales.X) / (scales.Y - scales.X);
            return currentScale * (rates.X + share * (rates.Y - rates.X));
        }
    }

    public Vector2 XRange => moveParam.xRange * RectRangeScaleRate;
    public Vector2 YRange => moveParam.yRange * RectRangeScaleRate;
    public bool IsExceedMoveRangeX => IsOutside(point.X, XRange);
    public bool IsExceedMoveRangeY => IsOutside(point.Y, YRange);
    public bool IsExceedInertiaRangeX => IsOutside(point.X, XRange * InertiaRangeRate);
    public bool IsExceedInertiaRangeY => IsOutside(point.Y, YRange * InertiaRangeRate);

    public static void ResetStatic() => isElementOperate = isClickElement = false;

    /// <summary>
    /// Sets the object on which a press must begin to drag the picture. An object with the given name is also accepted.
    /// </summary>
    public void InitTargetObj(SceneObject? targetObj, string? targetBoxName)
    {
        (this.targetObj, this.targetBoxName) = (targetObj, targetBoxName);
        isCheckBytargetBoxName = !string.IsNullOrEmpty(targetBoxName);
    }

    public void SetDepthOfField(Transform? middleTf, Transform? distantTf) => (this.middleTf, this.distantTf) = (middleTf, distantTf);

    public void OnOpen()
    {
        OnClose();
        _frames = RunTimer.Instance!;
        _frames.OnUpdate += OnUpdate;
        _frames.OnLateUpdate += OnLateUpdate;
    }

    public void OnClose()
    {
        if (_frames is null) return;
        _frames.OnUpdate -= OnUpdate;
        _frames.OnLateUpdate -= OnLateUpdate;
        _frames = null;
    }

    public void Dispose()
    {
        OnClose();
        targetTf = middleTf = distantTf = null;
        (movePositionCallBack, targetObj) = (null, null);
    }

    /// <summary>Moves the picture to a position. The callback is called once on arrival.</summary>
    /// <param name="speed">The fraction of the distance that is covered per second; 0 for the speed of a drag, which is almost
    /// immediate.</param>
    public void SkipMoveTo(Vector2 position, Action? callback, float speed)
    {
        (targetPoint, movePositionCallBack) = (position, callback);
        moveSpeed = speed == 0 ? moveParam.operateMoveSpeed : speed;
        SetMoveData(_act_LerpMove);
    }

    /// <summary>Calls a movement function at the end of every frame until it ends or a press stops it.</summary>
    public void SetMoveData(Action moveFunction) => (this.moveFunction, isMovePosition) = (moveFunction, true);

    public void StopMove(bool force)
    {
        if (force) isMovePosition = false;
        if (IsCanMove) targetPoint = point;
    }

    public void SetScale(float scale)
    {
        if (!isScale) return;
        currentScale = Within(scale, moveParam.scaleOuterRange);
        if (targetTf != null) targetTf.LocalScale = new Vector3(currentScale);
    }

    /// <param name="isInnerLimit">True to limit the position itself to the allowed range; false to limit only the displayed picture
    /// to the outer range.</param>
    public void SetTargetPosition(bool isInnerLimit)
    {
        float rate = isInnerLimit ? 1 : moveParam.outerRangeRate;
        var place = new Vector2(Within(point.X, XRange * rate), Within(point.Y, YRange * rate));
        if (isInnerLimit) point = targetPoint = place;
        if (targetTf != null) targetTf.LocalPosition = new Vector3(place, 0);
        if (middleTf != null) middleTf.LocalPosition = new Vector3(-place * moveParam.middleMoveRate * currentScale, 0);
        if (distantTf != null) distantTf.LocalPosition = new Vector3(-place * moveParam.distantMoveRate * currentScale, 0);
    }

    private static bool IsOutside(float value, Vector2 range) => value < range.X || value > range.Y;

    private static float Within(float value, Vector2 range) => Math.Max(range.X, Math.Min(range.Y, value));
}
