using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using GPUInstanceRenderer;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class CrowdTests : IDisposable
{
    private readonly World _world = new();
    private readonly RecordingGraphics _device = new() { IsRecording = true };
    private readonly IGraphics _deviceBefore = Graphics.Device;
    private readonly GPUInstanceGlobalRenderer _crowds;
    private readonly GPUInstanceRendererAsset _asset = new()
    {
        mesh = new Mesh { Vertices = [default, Vector3.UnitX, Vector3.UnitY], Triangles = [0, 1, 2] },
        material = new Material("Engine/Sprite"),
        boundingRadius = 1,
        animationInfos =
        [
            new() { name = "Idle", length = 1, animEndV = 0.5f, isLoop = true, isDefault = true, transition = 0.2f },
            new() { name = "Attack", length = 1, animStartV = 0.5f, animEndV = 1, transition = 0.4f },
        ],
    };

    public CrowdTests()
    {
        Graphics.Device = _device;
        GPUInstanceGlobalRenderer.ResetStatic();
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Orthographic = true;
        camera.OrthographicSize = 10;
        camera.Transform.Position = new Vector3(0, 0, -10);
        _crowds = new SceneObject("crowds").AddComponent<GPUInstanceGlobalRenderer>();
        _crowds.metaMode = false;
    }

    public void Dispose()
    {
        GPUInstanceGlobalRenderer.ResetStatic();
        GPUInstanceHelper.ResetStatic();
        Graphics.Device = _deviceBefore;
        _world.Dispose();
    }

    private GPUInstanceRendererGroupUpdater Add(float x = 0)
    {
        var unit = new SceneObject("unit").AddComponent<GPUInstanceRendererGroupUpdater>();
        unit.Transform.Position = new Vector3(x, 0, 0);
        unit.OnAssetLoadReady(_asset);
        return unit;
    }

    [Fact]
    public void Visible_units_hold_the_first_places()
    {
        var units = Enumerable.Range(0, 10).Select(i => Add(i % 2 == 0 ? 0 : 1000)).ToList();
        _world.Step(2);
        var group = _asset.groups.Single();
        Check();
        units[0].SceneObject.DestroyNow();
        units.RemoveAt(0);
        Check();
        foreach (var unit in units) unit.Transform.Position = new Vector3(1000 - unit.Transform.Position.X, 0, 0);
        _world.Step(2);
        Check();
        units.Add(Add()); // takes the sphere of the one that is gone
        _world.Step(2);
        Check();

        void Check()
        {
            Assert.Equal(units.Count, group.dataCount);
            Assert.Equal(Enumerable.Range(0, units.Count), units.Select(unit => unit.dataIdx).Order());
            Assert.Equal(units.Count(unit => unit.Transform.Position.X == 0), group.visibleCount);
            Assert.All(units, unit =>
                Assert.Equal((unit.Transform.Position.X == 0, unit.dataIdx < group.visibleCount), (unit.instanceVisible, unit.instanceVisible)));
        }
    }

    [Fact]
    public void A_full_group_is_followed_by_another_and_an_empty_one_goes()
    {
        bool unloaded = false;
        _asset.UnloadHandler = () => unloaded = true;
        var units = new List<GPUInstanceRendererGroupUpdater>();
        for (int i = 0; i < 1024; i++) units.Add(Add());
        Assert.Equal([1023, 1], _asset.groups.Select(group => group.dataCount));
        Assert.Equal([1023, 256], _asset.groups.Select(group => group.arrayLength));
        units[1023].SceneObject.DestroyNow();
        _asset.groups[1].UpdateRemoveTimer(29);
        Assert.Equal(2, _asset.GroupCount);
        _asset.groups[1].UpdateRemoveTimer(2);
        Assert.Equal((1, false), (_asset.GroupCount, unloaded));
        _asset.Clear();
        Assert.True(unloaded);
        units[0].OnAssetLoadReady(_asset); // joins a new group
        Assert.Equal(1, _asset.GroupCount);
    }

    [Fact]
    public void A_unit_fades_from_clip_to_clip_and_tells_their_end()
    {
        var unit = Add();
        var ended = new List<string>();
        unit.OnAnimFinished = ended.Add;
        _world.Step(2);
        Assert.Equal("Idle", unit.CurrentAnimInfo!.name);
        unit.SetTrigger("attack");
        _world.Step(1, 0.1f);
        Assert.Equal("Attack", unit.CurrentAnimInfo!.name);
        Assert.Equal(0.25f, unit.rendererGroup!.SampleLerp![unit.dataIdx], 0.01f);
        Assert.Empty(ended);
        _world.Step(20, 0.1f);
        Assert.Equal(1, unit.rendererGroup.Vertical_0![unit.dataIdx], 0.001f);
        Assert.Contains("Attack", ended);

        unit.OnAnimFinished = name => unit.Play(name, 0);
        unit.SetTrigger("Idle");
        _world.Step(1, 0.3f); // the whole fade
        Assert.Equal("Attack", unit.CurrentAnimInfo!.name);

        unit.SceneObject.SetActive(false);
        Assert.Equal(0, _asset.groups[0].dataCount);
        unit.SetTrigger("Idle"); // for later
        unit.OnAssetLoadReady(_asset);
        Assert.Equal("Idle", unit.CurrentAnimInfo!.name);
    }

    [Fact]
    public void Two_clips_of_one_name_make_a_model_useless()
    {
        _asset.animationInfos.Add(new() { name = "IDLE" });
        var unit = Add();
        Assert.Equal((false, -1), (unit.RendererReady, unit.dataIdx));
    }

    [Fact]
    public void A_figure_without_a_template_goes_away()
    {
        var figure = new SceneObject("figure").AddComponent<SmartZombieRenderer>();
        figure.SetAnimTrigger("Walk"); // there is no figure yet that could walk
        Assert.Equal((false, 0, AnimationCullingType.BasedOnRenderers), (figure.IsPlaying, figure.GetClipCount(), figure.AnimationCullingType));
        figure.SetupZombie("nobody");
        _world.Step();
        Assert.True(figure.IsDestroyed);
    }

    [Fact]
    public void More_guards_are_sent_away_than_there_are()
    {
        var panel = new SceneObject("panel", active: false).AddComponent<ExampleHelper>();
        (panel.zombiesNode, panel.groundSize) = (panel.Transform, new Vector2(10, 10));
        panel.templates = [new SceneObject("guard").AddComponent<Guard>()];
        panel.GenerateZombie(3);
        Assert.Equal(3, panel.generateZombies.Count);
        panel.ReduceZombies(5);
        Assert.Empty(panel.generateZombies);
    }

    [Fact]
    public void Templates_are_found_in_any_case()
    {
        GPUInstanceHelper.RegistetConverter("Zombie", "a", "b");
        Assert.Equal("b", GPUInstanceHelper.TryGetTemplatePathData("zombie")!.gpuInstancePath);
        Assert.Null(GPUInstanceHelper.TryGetTemplatePathData("dog"));
        Assert.Contains("[Total] Visible/Total=0/0", _crowds.Description());
    }
}
