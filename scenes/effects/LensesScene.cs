/*
 * Builds nine boxes and an arm with two bones in front of a perspective camera that carries two
 * image effects, both disabled at first. The steps build on each other: the second enables the
 * edges and bends the arm, the third leaves only the edges, and the last swaps the edges for the
 * blur. They work through the fields that Build fills, so Build has to run first.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows 3D figures, and effects that cameras apply to the finished image.</summary>
public sealed class LensesScene : VisualScene
{
    private ScreenEdgeDetectNormalsAndDepth _edges = null!;
    private CustomRadialBlur _blur = null!;
    private Transform _joint = null!;

    public override string About => "edges around solid figures, a blur, a mesh bent by bones";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("as it is", static () => { }),
        new("edges", () =>
        {
            _edges.Enabled = true;
            // -0.7 radians are about -40 degrees, which tips the upper half of the arm toward
            // positive x.
            _joint.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -0.7f);
        }),
        new("edges alone", () => _edges.EdgesOnly = 1),
        new("rushing in", () => (_edges.Enabled, _blur.Enabled) = (false, true)),
    ];

    public override void Build()
    {
        GameAssets.Use();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -12);
        camera.FieldOfView = 60;
        camera.BackgroundColor = UiKit.Night;
        (_edges = camera.AddComponent<ScreenEdgeDetectNormalsAndDepth>()).Enabled = false;
        _edges.Shader = Shader.Find("Brindle/ZAD/Post/Edges");
        (_blur = camera.AddComponent<CustomRadialBlur>()).Enabled = false;
        (_blur.sampleDist, _blur.radialBlurMaterial) = (0.8f, new Material(Shader.Find("Brindle/ZAD/Post/RadialBlur")));

        for (int i = 0; i < 9; i++)
        {
            var box = Solid(Box(Vector3.One * 0.7f), new Color(0.9f - i * 0.07f, 0.4f + i * 0.05f, 0.3f + i * 0.03f));
            // The remainder gives the column and the quotient the row, and odd boxes stand one
            // unit deeper. Box 5 has column 2 and row 1, so it stands at (2.2, 1, 1).
            box.Position = new Vector3((i % 3 - 1) * 2.2f, (i / 3 - 1) * 2.2f + 1, i % 2);
            box.LocalRotation = Quaternion.CreateFromYawPitchRoll(0.5f + i, 0.4f, 0);
        }
        _joint = Arm();
    }

    /// <summary>Creates a long box with two bones, at its lower end and in its middle. Returns the upper one.</summary>
    private static Transform Arm()
    {
        var mesh = Box(new Vector3(0.3f, 1.5f, 0.3f));
        var binds = new Vector4[mesh.VertexCount];
        // The tangents carry the binding to the bones here. The first number matches a boneIndex
        // below: 1, the joint, for corners above the middle, and 0, the foot, for the others.
        for (int i = 0; i < binds.Length; i++) binds[i] = mesh.Vertices[i].Y > 0 ? new(1, 1, 0, 0) : new(0, 1, 0, 0);
        mesh.Tangents = binds;
        var arm = new SceneObject("arm", active: false);
        arm.Transform.Position = new Vector3(0, -4, 0);
        arm.AddComponent<MeshFilter>().SharedMesh = mesh;
        var skinned = arm.AddComponent<CustomSkinnedMeshRenderer>();
        (skinned.meshRenderer = arm.AddComponent<MeshRenderer>()).SharedMaterial = new Material("Engine/Sprite") { Color = new Color(0.9f, 0.7f, 0.3f) };
        Transform foot = new SceneObject("foot").Transform, joint = new SceneObject("joint").Transform;
        foot.SetParent(arm.Transform, false);
        joint.SetParent(foot, false);
        // Both bones stay at the arm's origin, which is the center of the mesh, so identity
        // matrices fit as bind poses. A bone that is moved needs another pose.
        skinned.info = new CustomSkinnedMeshInfo { boneCount = 2, bindPoses = [Matrix4x4.Identity, Matrix4x4.Identity] };
        skinned.bones = [new() { boneIndex = 0, hierarchyIndex = 0, hierarchyParentIndex = -1, bone = foot },
            new() { boneIndex = 1, hierarchyIndex = 1, bone = joint }];
        arm.SetActive(true);
        return joint;
    }

    private static Transform Solid(Mesh mesh, Color color)
    {
        var solid = new SceneObject("box").AddComponent<MeshRenderer>();
        (solid.Mesh, solid.SharedMaterial) = (mesh, new Material(Shader.Find("Brindle/ZAD/Uber_Standard")) { Color = color });
        return solid.Transform;
    }

    private static Mesh Box(Vector3 half)
    {
        var corners = new Vector3[8];
        // The bits of i choose the signs: bit 0 for x, bit 1 for y, bit 2 for z. Corner 5 is
        // binary 101 and becomes (half.X, -half.Y, half.Z). The triangles rely on this numbering.
        for (int i = 0; i < 8; i++) corners[i] = half * new Vector3((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2) * 2 - 1);
        return new Mesh
        {
            Vertices = corners,
            Triangles = [0, 2, 1, 1, 2, 3, 5, 7, 4, 4, 7, 6, 4, 6, 0, 0, 6, 2, 1, 3, 5, 5, 3, 7, 2, 6, 3, 3, 6, 7, 4, 0, 5, 5, 0, 1],
        };
    }
}
