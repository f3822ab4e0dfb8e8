namespace Cinderhold.Engine;

/// <summary>Draws the mesh of the <see cref="MeshFilter"/> on the same object, or a mesh that is set here.</summary>
public sealed class MeshRenderer : Renderer
{
    private MeshFilter? _filter;

    /// <summary>The mesh that is drawn instead of the filter's.</summary>
    public Mesh? Mesh { get; set; }

    public override Bounds Bounds => Drawn is { } mesh ? mesh.Bounds.Transformed(Transform.LocalToWorld) : new Bounds(Transform.Position, default);

    private Mesh? Drawn
    {
        get
        {
            if (Mesh != null) return Mesh;
            if (_filter == null) _filter = GetComponent<MeshFilter>();
            return _filter == null || _filter.SharedMesh == null ? null : _filter.SharedMesh;
        }
    }

    internal override void Place(ref DrawEntry entry)
    {
        base.Place(ref entry);
        // Renderers are not told when their mesh changes, so its bounds are read for every picture.
        entry.Stale = Stale.Place;
    }

    internal override void Draw(DrawList list)
    {
        if (Drawn is not { VertexCount: > 0 } mesh) return;
        for (int i = 0; i < mesh.SubMeshCount; i++)
            if (mesh.GetTriangles(i).Length > 0) list.AddMesh(mesh, i, Look(i), this);
    }
}
