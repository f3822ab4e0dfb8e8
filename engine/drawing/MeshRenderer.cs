using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Draws the mesh of the <see cref="MeshFilter"/> beside it, or one that it is given.</summary>
public class MeshRenderer : Renderer
{
    private MeshFilter? _filter;

    /// <summary>Drawn in place of the filter's: for code that needs no filter.</summary>
    public Mesh? Mesh { get; set; }

    public override Bounds Bounds => Drawn is { } mesh ? mesh.Bounds.Transformed(Transform.LocalToWorld) : new Bounds(Transform.Position, Vector3.Zero);

    private protected virtual Mesh? Drawn
    {
        get
        {
            if (Mesh != null) return Mesh;
            if (_filter == null) _filter = GetComponent<MeshFilter>();
            return _filter == null ? null : _filter.SharedMesh;
        }
    }
}
