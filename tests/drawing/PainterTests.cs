using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Drawing;

public sealed class PainterTests : IDisposable
{
    private readonly World _world = new();
    private readonly RecordingGraphics _device = new() { IsRecording = true };
    private readonly IGraphics _deviceBefore = Graphics.Device;
    private readonly Sprite _sprite = new(new Texture2D(8, 4) { Name = "atlas" }, new Rect(0, 0, 4, 4), Vector2.Zero, 1);

    public PainterTests()
    {
        Graphics.Device = _device;
        var camera = new SceneObject("camera").AddComponent<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 100);
        camera.Transform.Position = new Vector3(0, 0, -10);
    }

    public void Dispose()
    {
        Graphics.Device = _deviceBefore;
        _world.Dispose();
    }

    private SpriteRenderer Add(float x, int order = 0)
    {
        var renderer = new SceneObject($"at {x}").AddComponent<SpriteRenderer>();
        renderer.Transform.Position = new Vector3(x, 0, 0);
        (renderer.Sprite, renderer.SortingOrder) = (_sprite, order);
        return renderer;
    }

    /// <summary>The lower left corners of all quads, in the order in which they are drawn.</summary>
    private float[] Drawn()
    {
        _device.Forget();
        _world.Step();
        return _device.Calls.SelectMany(call => Enumerable.Range(call.FirstQuad, call.QuadCount)).Select(quad => _device.Quads[quad * 4].Position.X).ToArray();
    }

    [Fact]
    public void Sprites_of_one_atlas_are_one_call_in_their_order()
    {
        Add(1, order: 3);
        Add(2, order: -1);
        Add(3).Transform.Position += new Vector3(0, 0, 5); // farther away
        Add(4);
        Add(5).SortingLayerName = "UI";
        Assert.Equal([2, 3, 4, 1, 5], Drawn());
        Assert.Single(_device.Calls);
    }

    [Fact]
    public void A_sprite_that_looks_otherwise_splits_the_call()
    {
        var (first, middle, last) = (Add(1), Add(2), Add(3));
        middle.Material = new Material(DefaultMaterials.Sprite);
        Assert.Equal([1, 2, 3], Drawn());
        Assert.Equal([1, 1, 1], _device.Calls.Select(call => call.QuadCount));
        middle.SharedMaterial = null;
        last.MaskInteraction = MaskInteraction.VisibleInside;
        Assert.Equal([1, 2, 3], Drawn());
        Assert.Equal([2, 1], _device.Calls.Select(call => call.QuadCount));
        first.Enabled = false;
        Assert.Equal([2, 3], Drawn());
    }

    [Fact]
    public void What_changes_on_a_sprite_is_in_the_next_picture()
    {
        var renderer = Add(1);
        Drawn();
        var parent = new SceneObject("parent").Transform;
        renderer.Transform.SetParent(parent);
        Drawn();
        parent.Position = new Vector3(10, 0, 0);
        Assert.Equal([11], Drawn());
        renderer.Color = new Color(1, 0, 0);
        renderer.FlipX = true;
        Drawn();
        var corner = _device.Quads[0];
        Assert.Equal((new Vector2(0.5f, 0), (Color32)new Color(1, 0, 0)), (corner.Uv, corner.Color));
        renderer.SceneObject.Layer = 5;
        Camera.Main!.CullingMask = ~(1 << 5);
        Assert.Empty(Drawn());
    }

    [Fact]
    public void Renderers_that_come_and_go_leave_the_others_as_they_were()
    {
        var kept = Enumerable.Range(0, 30).Select(i => Add(i)).ToArray();
        for (int round = 0; round < 10; round++)
            foreach (var passing in Enumerable.Range(0, 40).Select(i => Add(-i)).ToArray()) passing.SceneObject.DestroyNow();
        kept[3].Transform.Position = new Vector3(3.5f, 0, 0);
        Assert.Equal([0, 1, 2, 3.5f, .. Enumerable.Range(4, 26).Select(i => (float)i)], Drawn());
    }
}
