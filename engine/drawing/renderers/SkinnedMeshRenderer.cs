using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Draws a mesh that is deformed by bones.</summary>
public sealed class SkinnedMeshRenderer : Renderer
{
    private readonly Mesh _posed = new() { Name = "posed" };
    private Matrix4x4[] _moves = [];
    private Mesh? _copied;
    private int _copiedVersion;

    [Authored] public Mesh? SharedMesh { get; set; }

    /// <summary>The bones, in the order of the mesh's bind poses.</summary>
    [Authored] public Transform?[] Bones { get; set; } = [];
    [Authored] public Transform? RootBone { get; set; }

    public override Bounds Bounds => SharedMesh == null
        ? new Bounds(Transform.Position, default)
        : SharedMesh.Bounds.Transformed(PlaceOf(SharedMesh));

    /// <summary>Writes the mesh in its current pose, relative to this object.</summary>
    public void Bake(Mesh into)
    {
        if (SharedMesh == null) return;
        if (!ReferenceEquals(into, _posed) || !ReferenceEquals(_copied, SharedMesh) || _copiedVersion != SharedMesh.SurfaceVersion)
        {
            into.Clear();
            into.Uv = SharedMesh.Uv;
            into.Uv2 = SharedMesh.Uv2;
            into.Colors = SharedMesh.Colors;
            into.Tangents = SharedMesh.Tangents;
            for (int i = 0; i < SharedMesh.SubMeshCount; i++) into.SetTriangles(SharedMesh.GetTriangles(i), i);
            if (ReferenceEquals(into, _posed)) (_copied, _copiedVersion) = (SharedMesh, SharedMesh.SurfaceVersion);
        }
        if (SharedMesh.BoneWeights.Length < SharedMesh.VertexCount)
        {
            into.Vertices = SharedMesh.Vertices;
            into.Normals = SharedMesh.Normals;
            return;
        }

        FindMoves(SharedMesh);
        var weights = SharedMesh.BoneWeights;
        var from = SharedMesh.Vertices;
        var normals = SharedMesh.Normals;
        var to = into.VertexStream.Begin(from.Length);
        var toNormals = into.NormalStream.Begin(normals.Length);
        for (int i = 0; i < from.Length; i++)
        {
            var weight = weights[i];
            var move = Move(weight.Bone0) * weight.Weight0;
            if (weight.Weight1 > 0) move += Move(weight.Bone1) * weight.Weight1;
            if (weight.Weight2 > 0) move += Move(weight.Bone2) * weight.Weight2;
            if (weight.Weight3 > 0) move += Move(weight.Bone3) * weight.Weight3;
            to[i] = Vector3.Transform(from[i], move);
            if (i < normals.Length) toNormals[i] = Vector3.Normalize(Vector3.TransformNormal(normals[i], move));
        }
        into.RecalculateBounds();
    }

    internal override void Place(ref DrawEntry entry)
    {
        base.Place(ref entry);
        entry.Stale = Stale.Place; // bones move without telling the renderer
    }

    internal override void Draw(DrawList list)
    {
        if (SharedMesh == null) return;
        Bake(_posed);
        for (int i = 0; i < _posed.SubMeshCount; i++) list.AddMesh(_posed, i, Look(i), this);
    }

    /// <summary>The matrix of the whole mesh: that of the root bone or, without one, of this object.</summary>
    private Matrix4x4 PlaceOf(Mesh mesh)
    {
        int root = RootBone == null ? -1 : Array.IndexOf(Bones, RootBone);
        return root >= 0 && root < mesh.BindPoses.Length ? mesh.BindPoses[root] * RootBone!.LocalToWorld : Transform.LocalToWorld;
    }

    private void FindMoves(Mesh mesh)
    {
        if (_moves.Length < Bones.Length) _moves = new Matrix4x4[Bones.Length];
        ref readonly var back = ref Transform.WorldToLocal;
        for (int i = 0; i < Bones.Length; i++)
        {
            var bone = Bones[i];
            _moves[i] = bone == null || i >= mesh.BindPoses.Length ? Matrix4x4.Identity : mesh.BindPoses[i] * bone.LocalToWorld * back;
        }
    }

    private Matrix4x4 Move(int bone) => (uint)bone < (uint)_moves.Length ? _moves[bone] : Matrix4x4.Identity;
}
