using System.Numerics;
using Cinderhold.Engine;
using Plane = Cinderhold.Engine.Plane;

namespace Cinderhold;

/// <summary>Finds the points of the ground that lie under points of the screen.</summary>
public class ViewportVisualization : Component
{
    public static readonly Plane XY = new(Vector3.UnitZ, Vector3.Zero);

    private Camera? _camera;

    /// <summary>When the ray misses the ground, the result is meaningless.</summary>
    public static Vector3 CastPosition(Camera camera, Vector2 screenPoint)
    {
        var ray = camera.ScreenRay(screenPoint);
        XY.Raycast(ray, out var distance);
        return ray.At(distance);
    }

    protected void OnCreated() => _camera = GetComponent<Camera>();
}
