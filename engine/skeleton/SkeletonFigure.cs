/*
 * Couples a SkeletonState with a SkeletonPose and rewrites one mesh from them. The constructor
 * writes the triangles once; after that, Advance moves the state's clocks, lets the state fill the
 * pose, and has Refresh turn the pose into corners. Destroying Mesh is left to the owner of the
 * figure.
 */
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A playing figure: its state, the resulting pose, and the mesh of that pose.</summary>
internal sealed class SkeletonFigure
{
    private readonly SkeletonPose _pose;
    /// <summary>
    /// Counted once, four for each part with a sprite, so parts must not gain sprites while the
    /// figure lives.
    /// </summary>
    private readonly int _corners;

    public SkeletonFigure(SkeletonData data)
    {
        State = new SkeletonState(data);
        _pose = new SkeletonPose(data);
        _corners = data.Parts.FindAll(part => part.Sprite != null).Count * 4;
        var triangles = Mesh.TriangleStream(0).Begin(_corners / 4 * 6);
        for (int i = 0, corner = 0; i < triangles.Length; i += 6, corner += 4)
        {
            triangles[i] = corner;
            triangles[i + 1] = corner + 1;
            triangles[i + 2] = corner + 2;
            triangles[i + 3] = corner;
            triangles[i + 4] = corner + 2;
            triangles[i + 5] = corner + 3;
        }
        _pose.Reset();
        Refresh();
    }

    public SkeletonState State { get; }
    public Mesh Mesh { get; } = new() { Name = "skeleton" };

    /// <summary>Advances the clips. False when nothing has moved.</summary>
    public bool Advance(float seconds)
    {
        State.Advance(seconds);
        // Pose is false only when no track holds a clip; the mesh then keeps its last shape.
        if (!State.Pose(_pose)) return false;
        Refresh();
        return true;
    }

    private void Refresh()
    {
        _pose.Place();
        var vertices = Mesh.VertexStream.Begin(_corners);
        int written = _pose.Write(vertices, Mesh.UvStream.Begin(_corners), Mesh.ColorStream.Begin(_corners));
        vertices[written..].Clear(); // parts whose sprites were destroyed are missing
        Mesh.RecalculateBounds();
    }
}
