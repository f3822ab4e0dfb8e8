namespace Cinderhold.Engine;

/// <summary>Holds the mesh that the renderer beside it draws.</summary>
public sealed class MeshFilter : Component
{
    private Mesh? _own;

    [Authored] public Mesh? SharedMesh { get; set; }

    /// <summary>A mesh of its own, copied from the shared one at the first call.</summary>
    public Mesh Mesh
    {
        get
        {
            if (_own == null || SharedMesh != _own) SharedMesh = _own = SharedMesh == null ? new Mesh() : SharedMesh.Copy();
            return _own;
        }
        set => SharedMesh = _own = value;
    }
}
