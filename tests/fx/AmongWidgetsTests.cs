using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class AmongWidgetsTests : IDisposable
{
    private static readonly ShaderProperty _clip = "_ClipRange0";

    private readonly Interface _interface = new();
    private readonly Material _clipped = new("Engine/Particle"), _plain = new("Engine/Sprite");

    public void Dispose() => _interface.Dispose();

    private Renderer Sprite(Transform parent, int order, Material? material = null)
    {
        var renderer = Interface.Add(parent, "sprite").AddComponent<SpriteRenderer>();
        (renderer.SortingOrder, renderer.SharedMaterial) = (order, material ?? _plain);
        return renderer;
    }

    private UIParticleWidget Widget(int depth, Transform? parent = null)
    {
        var widget = Interface.Add(parent ?? _interface.Panel.Transform, "effect").AddComponent<UIParticleWidget>();
        widget.depth = depth;
        return widget;
    }

    private static Vector4 ClipOf(Renderer renderer)
    {
        var block = new MaterialPropertyBlock();
        renderer.GetPropertyBlock(block);
        return block.GetVector(_clip);
    }

    [Fact]
    public void Renderers_stand_where_their_widget_does_and_go_back_when_it_is_off()
    {
        for (int i = 0; i < 3; i++) _interface.Widget<TextureWidget>(0, 0, 10, 10, depth: i * 10).mainTexture = new Texture2D(2, 2);
        var outer = Widget(15);
        var inner = Widget(5, outer.Transform);
        Renderer own = Sprite(outer.Transform, 2), others = Sprite(inner.Transform, 0, _clipped);
        _interface.Step(3);
        Assert.Equal((outer.Batch!.renderQueue + 2, inner.Batch!.renderQueue), (own.SortingOrder, others.SortingOrder));
        Assert.Equal(2, outer.Batch.renderQueue - inner.Batch.renderQueue);

        outer.Enabled = false;
        Assert.Equal(2, own.SortingOrder);
        outer.Enabled = true;
        _interface.Step(3);
        Assert.Equal(outer.Batch!.renderQueue + 2, own.SortingOrder);
    }

    [Fact]
    public void A_panel_that_clips_clips_the_renderers_whose_material_can()
    {
        var widget = Widget(1);
        Renderer clipped = Sprite(widget.Transform, 0, _clipped), plain = Sprite(widget.Transform, 0);
        _interface.Step(2);
        Assert.False(clipped.HasPropertyBlock);

        (_interface.Panel.ClipMode, _interface.Panel.ViewArea) = (PanelClipping.FadedEdges, new Vector4(0, 0, 400, 200));
        _interface.Step(2);
        var corners = _interface.Panel.worldCorners;
        var region = ClipOf(clipped);
        Vector2 Seen(Vector3 place) => place.XY() * new Vector2(region.Z, region.W) + new Vector2(region.X, region.Y);
        Assert.True(Vector2.Distance(Vector2.Zero, Seen(corners[0])) + Vector2.Distance(Vector2.One, Seen(corners[2])) < 1e-4f);
        Assert.False(plain.HasPropertyBlock);

        widget.SetManualRefreshPanel(null); // the whole view
        _interface.Step();
        Assert.Equal(0.5f * Screen.Height / Screen.Width, ClipOf(clipped).Z, 0.001f);
    }

    [Fact]
    public void A_layer_lifts_its_effects_together()
    {
        SceneObject carrier = Interface.Add(_interface.Panel.Transform, "carrier"), above = Interface.Add(_interface.Panel.Transform, "above");
        var layer = carrier.AddComponent<EasyParticleLayer>();
        layer.layers.Add(new() { obj = above, order = 2 });
        layer.Depth = 10;
        Assert.Equal((10, 12), (carrier.GetComponent<UIParticleWidget>()!.depth, above.GetComponent<UIParticleWidget>()!.depth));
    }

    [Fact]
    public void A_skeleton_follows_its_place_holder_until_it_is_told_to_stay()
    {
        var place = _interface.Widget<UIPlaceHolderWidget>(0, 0, 10, 10, depth: 5);
        var skeleton = Interface.Add(_interface.Panel.Transform, "figure").AddComponent<SkeletonUIRenderer>();
        skeleton.Data = new SkeletonData { Parts = [new() { Sprite = new Sprite(new Texture2D(100, 100)) }] };
        (skeleton.placeWidget, skeleton.sortingOrderOffset) = (place, 1);
        _interface.Step(3);
        Assert.Equal(place.Batch!.renderQueue + 1, skeleton.Renderer!.SortingOrder);

        skeleton.SetOrderAndNotAutoChange(-1);
        _interface.Widget<UIPlaceHolderWidget>(0, 0, 10, 10, depth: 1);
        _interface.Step(3);
        Assert.Equal(-1, skeleton.Renderer.SortingOrder);
        skeleton.RecoverCanNotChangeSortingOrder();
        _interface.Step(2);
        Assert.Equal(place.Batch!.renderQueue + 1, skeleton.Renderer.SortingOrder);
    }
}
