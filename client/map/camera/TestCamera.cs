using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A plain follow camera: it keeps its direction and trails a target at a distance.</summary>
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
        currentDistance = MathF.Min(MathF.Max(currentDistance, distanceRange.X), distanceRange.Y);
    }

    private void OnLateFrame()
    {
        if (mainCamera == null || aimTarget == null) return;
        var camera = mainCamera.Transform;
        camera.Position = Vector3.Lerp(camera.Position, aimTarget.Position - camera.Forward * currentDistance, 0.5f);
    }
}
