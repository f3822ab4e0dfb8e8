using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a flying plane. The rules decide where the plane flies.</summary>
public sealed class PlanePicture(SceneObject plane)
{
    private Vector3 _lastPosition;
    private bool _isMoving;

    public SceneObject Plane { get; } = plane;
    public ZErasePlaneElement? Parts { get; } = plane.GetComponent<ZErasePlaneElement>();

    /// <summary>The tween that moves the plane, to its target or, without a target, to a random point nearby.</summary>
    public Tween? Course { get; private set; }

    /// <summary>Replaces the current movement by another one.</summary>
    public void Take(Tween course)
    {
        Course?.Kill();
        Course = course.WithLink(Plane);
        _isMoving = false;
    }

    /// <summary>Lets the plane turn in the direction of its movement from now on.</summary>
    public void BeginToMove() => _isMoving = true;

    public void PointAhead()
    {
        if (Parts?.main is not { } main) return;
        var step = main.Position - _lastPosition;
        if (_isMoving && step != Vector3.Zero)
        {
            main.Right = Vector3.Normalize(step);
            if (Parts.shadow is { } shadow) shadow.Rotation = main.Rotation;
        }
        _lastPosition = main.Position;
    }
}
