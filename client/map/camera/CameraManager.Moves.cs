using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Flights. The step factor is the part of the way that is covered in one frame. A callback receives whether the flight
// arrived, and the camera's position inside its container.
public partial class CameraManager
{
    public void MoveCameraToPosition(Vector3 worldPos, float stepFactor, Action<bool, Vector3>? callback) =>
        RequestMove(worldPos, null, stepFactor, callback);

    public void MoveCameraToPositionWithScale(Vector3 worldPos, float scale, float stepFactor, Action<bool, Vector3>? callback) =>
        RequestMove(worldPos, scale, stepFactor, callback);

    public void MoveCameraScaleTo(float scale, float stepFactor, Action<bool, Vector3>? callback) =>
        RequestMove(null, scale, stepFactor, callback);

    /// <summary>Moves first, and zooms once the camera has arrived.</summary>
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
        // Such a flight would never arrive, and fingers are ignored until it has.
        if (!CameraContext.IsFinite(target ?? default) || float.IsNaN(scale ?? 0) || stepFactor is not (> 0 and < 2))
        {
            Log.Warning($"map camera: expected a finite target and a step factor between 0 and 2, got {target}, {scale}, {stepFactor}");
            callback?.Invoke(false, context.transform.LocalPosition);
            return;
        }
        if (scale is { } wanted) AimZoom(context, context.ClampScale(wanted), stepFactor);
        (context.needMove, context.needScale, context.stepFactor) = (target != null, scale != null, stepFactor);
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

    // The move state measures its step only when it is entered. A zoom that is asked for during a flight would keep the step of that
    // flight, which may be next to nothing or lead the other way.
    private static void AimZoom(CameraContext context, float scale, float stepFactor)
    {
        if (!context.needScale || scale != context.nextZ) context.scaleStep = (scale - context.curScale) * stepFactor;
        context.nextZ = scale;
    }
}
