using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Moves the vertices of its object's mesh with bones, at most two for each vertex. The tangents of the mesh hold
/// the number and weight of the first bone, then those of the second.
/// </summary>
public class CustomSkinnedMeshRenderer : Component
{
    [Authored]
    public struct BoneInfo
    {
        /// <summary>The index of the bone's bind pose; negative for a bone that moves no vertices.</summary>
        public int boneIndex;

        /// <summary>The numbers of this bone and of its parent; the parent of the root is negative.</summary>
        public int hierarchyIndex, hierarchyParentIndex;
        public Transform? bone;
    }

    public const int MAX_BONE_NUM = 61;

    // The world matrices of the bones by their numbers. All renderers use this array, one after another.
    private static Matrix4x4[] _cachedMatrices = new Matrix4x4[MAX_BONE_NUM];
    private static Camera? _camera;
    private static Shader? _origShader;

    /// <summary>The bones, each parent before its children.</summary>
    public BoneInfo[] bones = [];
    public CustomSkinnedMeshInfo? info;
    public MeshRenderer? meshRenderer;

    /// <summary>The greatest distance for each material except the last one.</summary>
    public float[]? lodDistances;
    public Material?[]? lodMaterials;
    [NotAuthored] public bool IsVisibleByCm;

    private Matrix4x4[] _matrices = [];
    private Matrix4x4 _rootMatrix;
    private Mesh? _m;
    private Vector3[] vt = [], tmp_vt = [];
    private Vector4[] tg = [];

    public static void ResetStatic()
    {
        _cachedMatrices = new Matrix4x4[MAX_BONE_NUM];
        _camera = null;
        _origShader = null;
    }

    public void Initialise()
    {
        if (_camera == null) _camera = Camera.Main;
    }

    public void UpdateLod()
    {
        if (meshRenderer != null && LodMaterials.Choose(_camera, Transform.Position, lodDistances, lodMaterials) is { } chosen)
            meshRenderer.SharedMaterial = chosen;
    }

    private void OnCreated()
    {
        Initialise();
        SceneObject.Layer = Layers.Number("NeedShadow");
        if (info == null) return;
        _matrices = new Matrix4x4[info.boneCount];
        _rootMatrix = Matrix4x4.CreateTranslation(info.rootPosition) * Matrix4x4.CreateFromQuaternion(info.rootRotation);
        if (_origShader == null) _origShader = Shader.Find("Brindle/ZAD/Uber_Standard");
        if (GetComponent<MeshFilter>() is { } filter)
        {
            _m = filter.Mesh;
            (vt, tg) = (_m.Vertices.ToArray(), _m.Tangents.ToArray());
            tmp_vt = new Vector3[vt.Length];
        }
        if (meshRenderer?.SharedMaterial is { } material && _origShader != null) material.Shader = _origShader;
    }

    private void OnBeforeDraw()
    {
        if (info == null || meshRenderer == null) return;
        UpdateLod();
        PlaceBones();
        MoveVertices();
    }

    private void PlaceBones()
    {
        for (int i = 0; i < Math.Min(bones.Length, MAX_BONE_NUM); i++)
        {
            ref readonly var info = ref bones[i];
            if (info.bone is not { } bone) continue;
            var local = Matrix4x4.CreateScale(bone.LocalScale) * Matrix4x4.CreateFromQuaternion(
                bone.LocalRotation) * Matrix4x4.CreateTranslation(bone.LocalPosition);
            var world = local * (info.hierarchyParentIndex < 0 ? _rootMatrix : _cachedMatrices[info.hierarchyParentIndex]);
            _cachedMatrices[info.hierarchyIndex] = world;
            if (info.boneIndex >= 0) _matrices[info.boneIndex] = this.info!.bindPoses[info.boneIndex] * world;
        }
    }

    private void MoveVertices()
    {
        if (_m == null || tg.Length != vt.Length) return;
        for (int i = 0; i < vt.Length; i++)
        {
            var (first, firstWeight, second, secondWeight) = ((int)tg[i].X, tg[i].Y, (int)tg[i].Z, tg[i].W);
            tmp_vt[i] = Vector3.Transform(vt[i], _matrices[first]) * firstWeight + Vector3.Transform(vt[i], _matrices[second]) * secondWeight;
        }
        _m.Vertices = tmp_vt;
    }

    private void OnSeen() => IsVisibleByCm = true;
    private void OnUnseen() => IsVisibleByCm = false;
}
