using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A plane in the air, as it is seen. Where it goes is the rules' business.</summary>
public sealed class PlanePicture(SceneObject plane)
{
    private Vector3 _lastPosition;
    private bool _isMoving;

    public SceneObject Plane { get; } = plane;
    public ZErasePlaneElement? Parts { get; } = plane.GetComponent<ZErasePlaneElement>();

    /// <summary>Its flight, or its drifting while it has no target.</summary>
    public Tween? Course { get; private set; }

    /// <summary>Leaves what it was doing for another course.</summary>
    public void Take(Tween course)
    {
        Course?.Kill();
        Course = course.WithLink(Plane);
        _isMoving = false;
    }

    /// <summary>From now on it points the way it flies.</summary>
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
