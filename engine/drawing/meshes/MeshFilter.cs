namespace Cinderhold.Engine;

/// <summary>Holds the mesh for the renderer on the same object.</summary>
public sealed class MeshFilter : Component
{
    private Mesh? _own;

    [Authored] public Mesh? SharedMesh { get; set; }

    /// <summary>A copy of the shared mesh for this object alone, created at the first call.</summary>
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
