using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Draws a mesh that follows its bones.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    [Authored] public Mesh? SharedMesh { get; set; }

    /// <summary>In the order of the mesh's bone weights and bind poses.</summary>
    [Authored] public Transform?[] Bones { get; set; } = [];
    [Authored] public Transform? RootBone { get; set; }

    public override Bounds Bounds => SharedMesh == null
        ? new Bounds(Transform.Position, Vector3.Zero)
        : SharedMesh.Bounds.Transformed((RootBone == null ? Transform : RootBone).LocalToWorld);
}
