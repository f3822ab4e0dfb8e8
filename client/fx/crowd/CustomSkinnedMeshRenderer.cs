using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Moves the vertices of the mesh beside it with its bones, at most two for each vertex. The mesh's tangents tell which:
/// first bone, its weight, second bone, its weight.
/// </summary>
public class CustomSkinnedMeshRenderer : Component
{
    [Authored]
    public struct BoneInfo
    {
        /// <summary>Its place in the bind poses, negative when it only carries other bones.</summary>
        public int boneIndex;

        /// <summary>Its own number and that of the bone it hangs on, negative for the root.</summary>
        public int hierarchyIndex, hierarchyParentIndex;
        public Transform? bone;
    }

    public const int MAX_BONE_NUM = 61;

    // In the world, by their numbers: one renderer after another uses them.
    private static Matrix4x4[] _cachedMatrices = new Matrix4x4[MAX_BONE_NUM];
    private static Camera? _camera;
    private static Shader? _origShader;

    /// <summary>Parents come before their children.</summary>
    public BoneInfo[] bones = [];
    public CustomSkinnedMeshInfo? info;
    public MeshRenderer? meshRenderer;

    /// <summary>One material holds up to each, and the last one beyond.</summary>
    public float[]? lodDistances;
    public Material?[]? lodMaterials;
    [NotAuthored] public bool IsVisibleByCm;

    private Matrix4x4[] _matrices = [];
    private Matrix4x4 _rootMatrix;
    private Mesh? _m;
    private Vector3[] vt = [], tmp_vt = [];
    private Vector4[] tg = [];

    public static void ResetStatic() => (_cachedMatrices, _camera, _origShader) = (new Matrix4x4[MAX_BONE_NUM], null, null);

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
