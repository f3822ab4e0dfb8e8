using System;
using System.Numerics;
using System.Runtime.InteropServices;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class CrowdFigureTests : IDisposable
{
    private readonly World _world = new();
    private readonly Camera _camera = new SceneObject("camera").AddComponent<Camera>();

    public CrowdFigureTests() => Reset();

    private static void Reset()
    {
        MaterialLOD.ResetStatic();
        CustomSkinnedMeshRenderer.ResetStatic();
    }

    public void Dispose()
    {
        Reset();
        _world.Dispose();
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 1)]
    [InlineData(30, 2)]
    public void What_is_farther_away_is_drawn_more_plainly(float distance, int expected)
    {
        var at = new SceneObject("figure");
        at.Transform.Position = new Vector3(0, 0, distance);
        var lod = at.AddComponent<MaterialLOD>();
        (lod.meshRenderer = at.AddComponent<MeshRenderer>()).Mesh = Triangle(default);
        lod.lodDistances = [10, 30];
        lod.lodMaterials = [new("Engine/Sprite"), new("Engine/Sprite"), new("Engine/Sprite")];
        _world.Step();
        Assert.Same(lod.lodMaterials[expected], lod.meshRenderer.SharedMaterial);
    }

    [Fact]
    public void A_vertex_follows_two_bones_by_their_weights()
    {
        var at = new SceneObject("figure", active: false);
        at.Transform.Position = new Vector3(0, 0, 5);
        at.AddComponent<MeshFilter>().SharedMesh = Triangle(new Vector4(0, 0.25f, 1, 0.75f));
        var skinned = at.AddComponent<CustomSkinnedMeshRenderer>();
        skinned.meshRenderer = at.AddComponent<MeshRenderer>();
        skinned.info = new CustomSkinnedMeshInfo { boneCount = 2, bindPoses = [Matrix4x4.Identity, Matrix4x4.Identity] };
        Transform first = new SceneObject("first").Transform, second = new SceneObject("second").Transform;
        skinned.bones = [new() { hierarchyParentIndex = -1, bone = first }, new() { boneIndex = 1, hierarchyIndex = 1, bone = second }];
        first.LocalPosition = new Vector3(0, 4, 0);
        second.LocalPosition = new Vector3(4, 0, 0); // hangs on the first
        at.SetActive(true);
        _world.Step();
        Assert.Equal(new Vector3(3, 4, 0), at.GetComponent<MeshFilter>()!.Mesh.Vertices[0]);
    }

    [Fact]
    public void The_plug_in_is_called_at_every_thousandth_frame_and_speaks()
    {
        string said = "";
        UseRenderingPlugin.LogDelegate hear = (text, length) => said += Marshal.PtrToStringUTF8(text, length) + ";";
        UseRenderingPlugin.InitCSharpDelegate(hear);
        UseRenderingPlugin.everyFrame = 0;
        using var buffer = new CommandBuffer();
        for (int i = 0; i < 999; i++) UseRenderingPlugin.CallPluginAtEndOfFrames(buffer);
        Assert.Equal(0, buffer.Count);
        UseRenderingPlugin.CallPluginAtEndOfFrames(buffer);
        buffer.Run();
        UseRenderingPlugin.DirectCallFunc();
        Assert.Equal("RenderingPlugin: event 1;RenderingPlugin: called;", said);
    }

    [Fact]
    public void The_effect_keeps_its_material_while_the_shader_is_the_same()
    {
        var effect = _camera.AddComponent<ScreenEdgeDetectNormalsAndDepth>();
        Assert.Null(effect.Material);
        effect.Shader = Shader.Find("Engine/Copy");
        var material = effect.Material;
        Assert.Same(material, effect.Material);
        effect.Shader = Shader.Find("Engine/Over");
        Assert.NotSame(material, effect.Material);
    }

    private static Mesh Triangle(Vector4 bones) =>
        new() { Vertices = [default, Vector3.UnitX, Vector3.UnitY], Triangles = [0, 1, 2], Tangents = [bones, bones, bones] };
}
