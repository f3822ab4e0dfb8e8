using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Xunit;
using ZAD.Framework.Resources;

namespace Cinderhold.Tests.Resources;

public sealed class HolderTests : IDisposable
{
    private static readonly string _drawing = PackedContent.OfGame("art/ui/button-normal.svg");

    private readonly GameBundles _game = new(
        ("bundles/UITexture/Roof.svg", _drawing), ("bundles/UITexture/Wall.svg", _drawing), ("bundles/UITexture/Gate.svg", _drawing),
        ("bundles/Prefabs/Town/Mill.json", """{ "position": [1, 2, 3] }"""), ("bundles/Prefabs/Town/Well.json", "{}"));
    private readonly TextureWidget _widget = new SceneObject("picture").AddComponent<TextureWidget>();
    private readonly List<string> _told = [];

    public void Dispose()
    {
        WebTexture.Clear();
        _game.Dispose();
    }

    [Fact]
    public void A_picture_stays_until_the_next_one_is_there()
    {
        var picture = new AsyncTexture(_widget);
        picture.onLoadTextureComplete += () => _told.Add(_widget.mainTexture!.Name);
        picture.onLoadTextureFailed += () => _told.Add("failed");
        picture.path = "UITexture/Roof";
        _game.Until(() => _told.Count == 1);
        picture.path = "UITexture/Gate"; // overtaken
        picture.path = "UITexture/Wall";
        Assert.Equal("Roof", _widget.mainTexture!.Name);
        _game.Until(() => _told.Count == 2);
        Assert.Equal((0, 1), (GameBundles.Users("Roof.tex"), GameBundles.Users("Wall.tex")));

        picture.path = "UITexture/Tower";
        _game.Until(() => _told.Count == 3);
        Assert.True(_widget.mainTexture == null && picture.path == null);
        picture.path = "UITexture/Roof";
        _game.Until(() => _told.Count == 4);
        picture.Dispose();
        Assert.Equal(["Roof", "Wall", "failed", "Roof"], _told);
        _game.Step(3);
        Assert.All(["Roof.tex", "Wall.tex", "Gate.tex"], bundle => Assert.Equal(0, GameBundles.Users(bundle)));
    }

    [Fact]
    public void A_picture_that_cannot_be_had_is_replaced()
    {
        using var picture = new AsyncEtc1Texture(_widget, "UITexture/Gate");
        picture.path = "UITexture/Tower";
        _game.Until(() => _widget.mainTexture != null);
        Assert.Equal("Gate", _widget.mainTexture!.Name);
    }

    [Fact]
    public void A_template_keeps_its_place_when_another_takes_it()
    {
        var yard = new SceneObject("yard").Transform;
        using var shown = new LocalAsyncTemplate(yard);
        shown.onLoadTemplateComplete += () => _told.Add(shown.template?.Name ?? "none");
        shown.path = "Town/Mill";
        _game.Until(() => _told.Count == 1);
        Assert.Equal((yard, new Vector3(1, 2, 3)), (shown.template!.Transform.Parent, shown.position));

        shown.path = "";
        (shown.position, shown.visible) = (new Vector3(4, 5, 6), false);
        shown.path = "Town/Well";
        _game.Until(() => _told.Count == 2);
        Assert.Equal((new Vector3(4, 5, 6), false), (shown.template!.Transform.LocalPosition, shown.template.ActiveSelf));
        Assert.Equal(1, yard.ChildCount);
    }

    [Fact]
    public void A_batch_calls_back_once()
    {
        var resources = new MultipleAsyncResLoadRequest();
        resources.LoadAsync([new() { path = "Prefabs/Town/Mill" }], _ => _told.Add("given up"));
        resources.LoadAsync([new() { path = "UITexture/Roof", resType = ResourceType.Texture }, new() { path = "Prefabs/Town/Well" }],
            all => _told.Add(string.Join(' ', all.Select(resource => resource.Asset!.Name))));
        _game.Until(() => _told.Count == 1);

        var templates = new MultipleAsyncResourceLoadRequest(prewarm: true) { data = 7 };
        templates.LoadTemplatesAsync(["Town/Well"], (error, data) => _told.Add($"{error ?? "fine"} {data}")); // it is there already
        templates.LoadTemplatesAsync(["Town/Castle"], (error, _) => _told.Add(error!));
        _game.Until(() => _told.Count == 3);
        _game.Step(20);
        Assert.Equal(["Roof Well", "fine 7", "Load failed: Prefabs/Town/Castle, True"], _told);
    }

    [Fact]
    public void Web_pictures_come_one_by_one_and_are_shared()
    {
        Images.Codec ??= new Desktop.SkiaImages();
        string face = Convert.ToBase64String(Images.EncodePng(Texture2D.White));
        using var server = new PictureServer(Convert.FromBase64String(face));
        var widgets = Enumerable.Range(0, 4).Select(_ => new SceneObject("head").AddComponent<TextureWidget>()).ToList();
        var heads = widgets.Select(widget => new WebTexture(widget)).ToList();
        string[] names = ["maren", "tobin", "maren", "gone"];
        for (int i = 0; i < 4; i++) heads[i].SetTexture(new Uri($"{server.Address}/{names[i]}"), "Any", "Roof");
        Assert.Equal("Roof", widgets[3].mainTexture!.Name);

        _game.Until(() => server.Asked.Count == 3 && widgets[1].mainTexture!.Name.EndsWith("tobin"));
        _game.Until(() => _game.Errors.Count == 1);
        Assert.Equal(["/maren", "/tobin", "/gone"], server.Asked);
        Assert.Same(widgets[0].mainTexture, widgets[2].mainTexture);
        Assert.Equal("Roof", widgets[3].mainTexture!.Name); // the packaged one stays

        var shared = widgets[0].mainTexture;
        heads[0].Dispose();
        Assert.False(shared!.IsDestroyed);
        heads[2].SetTexture("file:///etc/hostname"); // no picture of the web
        Assert.True(shared.IsDestroyed);
        Assert.Equal(3, server.Asked.Count);
    }

    [Fact]
    public void Web_pictures_go_on_when_a_second_holder_of_a_failed_one_leaves_before_the_answer()
    {
        using var server = new PictureServer([]);
        var heads = Enumerable.Range(0, 2).Select(_ => new WebTexture(new SceneObject("head").AddComponent<TextureWidget>())).ToList();
        heads[0].SetTexture(server.Address + "/gone");
        _game.Until(() => _game.Errors.Count == 1);

        heads[1].SetTexture(server.Address + "/gone");
        heads[1].SetTexture(server.Address + "/gone?next");

        _game.Until(() => _game.Errors.Count == 3);
    }

    [Fact]
    public void Web_pictures_go_on_when_the_holders_of_the_one_in_flight_leave()
    {
        Images.Codec ??= new Desktop.SkiaImages();
        using var mayAnswer = new ManualResetEventSlim();
        using var server = new PictureServer(Images.EncodePng(Texture2D.White), path => { if (path == "/maren") mayAnswer.Wait(30_000); });
        var widgets = Enumerable.Range(0, 4).Select(_ => new SceneObject("head").AddComponent<TextureWidget>()).ToList();
        var signs = Enumerable.Range(0, 4).Select(_ => new SceneObject("sign").AddComponent<Label>()).ToList();
        var heads = widgets.Select((widget, i) => new WebTexture(widget, signs[i])).ToList();
        string[] names = ["maren", "tobin", "isa", "maren"];
        for (int i = 0; i < 4; i++) heads[i].SetTexture(new Uri($"{server.Address}/{names[i]}"), "Any", "Roof");
        _game.Until(() => server.Asked.Count == 1);
        Assert.All(signs, sign => Assert.True(sign.SceneObject.ActiveSelf));

        heads[1].Reset(); // one that waits
        heads[0].Dispose(); // one of two holders
        _game.Step(20);
        Assert.Equal(["/maren"], server.Asked);
        Assert.False(signs[1].SceneObject.ActiveSelf);

        heads[3].SetTexture("Any", "Wall");
        _game.Until(() => widgets[2].mainTexture!.Name.EndsWith("/isa"));
        Assert.Equal(["/maren", "/isa"], server.Asked);
        Assert.Equal("Wall", widgets[3].mainTexture!.Name);
        Assert.False(signs[2].SceneObject.ActiveSelf);

        var own = new Texture2D(2, 2);
        heads[1].SetTexture(own);
        Assert.Same(own, widgets[1].mainTexture);
        heads[1].Reset();
        Assert.True(widgets[1].mainTexture == null && !own.IsDestroyed);
        mayAnswer.Set();
    }

    [Fact]
    public void A_picture_gives_way_to_its_stand_in_and_its_indicator_shows_only_while_it_loads()
    {
        var widget = new SceneObject("picture").AddComponent<TextureWidget>();
        var busy = new SceneObject("busy");
        var standIn = new Texture2D(2, 2);
        var picture = new AsyncTexture(widget, null, false, busy, false, standIn);
        Assert.False(busy.ActiveSelf);
        picture.path = "UITexture/Roof";
        Assert.True(busy.ActiveSelf);
        _game.Until(() => !busy.ActiveSelf);
        Assert.Equal("Roof", widget.mainTexture!.Name);

        picture.path = "";
        Assert.Equal((standIn, 0), (widget.mainTexture, GameBundles.Users("Roof.tex")));

        picture.path = "UITexture/Wall";
        picture.path = null;
        Assert.False(busy.ActiveSelf);
        _game.Step(50);
        Assert.Equal((standIn, 0), (widget.mainTexture, GameBundles.Users("Wall.tex")));

        picture.path = "UITexture/Nothing";
        _game.Until(() => !busy.ActiveSelf);
        Assert.Equal((standIn, null), (widget.mainTexture, picture.path));
        picture.Dispose();
        Assert.False(standIn.IsDestroyed);
    }
}
