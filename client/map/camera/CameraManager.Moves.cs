using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Scripted camera movements. The step factor is the fraction of the remaining distance that is covered in each frame. The callback
// receives whether the camera has arrived, and the camera's local position in its container.
public partial class CameraManager
{
    public void MoveCameraToPosition(Vector3 worldPos, float stepFactor, Action<bool, Vector3>? callback) =>
        RequestMove(worldPos, null, stepFactor, callback);

    public void MoveCameraToPositionWithScale(Vector3 worldPos, float scale, float stepFactor, Action<bool, Vector3>? callback) =>
        RequestMove(worldPos, scale, stepFactor, callback);

    public void MoveCameraScaleTo(float scale, float stepFactor, Action<bool, Vector3>? callback) =>
        RequestMove(null, scale, stepFactor, callback);

    /// <summary>Moves the camera first, and zooms after it has arrived.</summary>
    public void MoveCameraToPositionAppendScale(
        Vector3 worldPos, float scale, float moveStepFactor, float scaleStepFactor, Action<bool, Vector3>? callback) =>
        MoveCameraToPosition(worldPos, moveStepFactor, (arrived, position) =>
        {
            if (arrived) MoveCameraScaleTo(scale, scaleStepFactor, callback);
            else callback?.Invoke(false, position);
        });

    public void MoveCameraToGrid(Vector2Int targetGrid, float stepFactor, Action<bool, Vector3>? callback) =>
        MoveCameraToPosition(MapUtils.GlobalGridPosToWorldPos(targetGrid.X, targetGrid.Y), stepFactor, callback);

    public void CancelMove() => Set(B_MOVE, false);

    private void RequestMove(Vector3? target, float? scale, float stepFactor, Action<bool, Vector3>? callback)
    {
        var context = Context;
        // The camera would never arrive with these values, and gestures would be ignored forever.
        if (!CameraContext.IsFinite(target ?? default) || float.IsNaN(scale ?? 0) || stepFactor is not (> 0 and < 2))
        {
            Log.Warning($"map camera: expected a finite target and a step factor between 0 and 2, got {target}, {scale}, {stepFactor}");
            callback?.Invoke(false, context.transform.LocalPosition);
            return;
        }
        if (scale is { } wanted) AimZoom(context, context.ClampScale(wanted), stepFactor);
        context.needMove = target != null;
        context.needScale = scale != null;
        context.stepFactor = stepFactor;
        if (target is { } place) context.nextSwipePos = place with { Z = 0 };
        if (context.onMapMoveComplete is { } pending)
        {
            context.onMapMoveComplete = null;
            if (scale != null) Log.Warning("Repeat call CameraMove!!!");
            pending(false, Vector3.Zero);
        }
        context.onMapMoveComplete = callback;
        Set(B_MOVE, true);
    }

    // The move state calculates its step only when it is entered. Without this method, a zoom that is requested during a movement
    // would use the step of that movement, which may be almost zero or have the wrong sign.
    private static void AimZoom(CameraContext context, float scale, float stepFactor)
    {
        if (!context.needScale || scale != context.nextZ) context.scaleStep = (scale - context.curScale) * stepFactor;
        context.nextZ = scale;
    }
}
