/*
 * Moves the main camera halfway in each late frame toward a point behind the target, on the line
 * of the camera's own view direction.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A simple camera that follows a target at a fixed distance and keeps its direction.</summary>
public class TestCamera : Component
{
    public enum OperationType { Invalid, None, Move, Scale }

    public Transform? aimTarget;
    [NotAuthored] public OperationType currentOperation;
    public Camera? mainCamera;
    public Vector2 distanceRange;
    public float currentDistance = 30;

    private void OnFirstFrame()
    {
        currentOperation = OperationType.None;
        // The upper limit is applied last and wins, so a range of (0, 0) turns the default
        // distance of 30 into 0.
        currentDistance = MathF.Min(MathF.Max(currentDistance, distanceRange.X), distanceRange.Y);
    }

    private void OnLateFrame()
    {
        if (mainCamera == null || aimTarget == null) return;
        var camera = mainCamera.Transform;
        camera.Position = Vector3.Lerp(camera.Position, aimTarget.Position - camera.Forward * currentDistance, 0.5f);
    }
}
