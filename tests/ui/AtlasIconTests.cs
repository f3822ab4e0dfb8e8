/*
 * Checks how a sprite name leads to an atlas and how an icon holds that atlas in the cache. The
 * bundles contain two small atlases that share the name "y", and one with the fallback sprite. The
 * collector and the cache are static, so Dispose resets both before the bundles go.
 */
using System;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Cinderhold.Tests.Resources;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class AtlasIconTests : IDisposable
{
    private readonly GameBundles _game = new(
        ("art/coin.svg", PackedContent.OfGame("art/ui/icon-coin.svg")),
        ("bundles/Atlas/A.atlas.json", """{ "sprites": { "x": "art/coin", "y": "art/coin" } }"""),
        ("bundles/Atlas/B.atlas.json", """{ "sprites": { "y": "art/coin" } }"""),
        ("bundles/Atlas/Universal.atlas.json", """{ "sprites": { "ui_daoju_jianying": "art/coin" } }"""),
        ("bundles/Prefabs/UI/Atlas/AAtlas.json", """{ "WidgetAtlas": { "sprites": "Atlas/A" } }"""),
        ("bundles/Prefabs/UI/Atlas/BAtlas.json", """{ "WidgetAtlas": { "sprites": "Atlas/B" } }"""),
        ("bundles/Prefabs/UI/Atlas/NewUniversalAtlas.json", """{ "WidgetAtlas": { "sprites": "Atlas/Universal" } }"""));

    public AtlasIconTests()
    {
        // An earlier test may have told the collector of other atlases, and the first one told of
        // wins.
        UIAtlasSpriteInfoCollector.ResetStatic();
        UIAtlasSpriteInfoCollector.instace.AddSpriteInfo(ResourceFacade.instance.LoadTextAsset("Bytes/UI/UIAtlasCollector")!.Text);
    }

    public void Dispose()
    {
        UIAtlasSpriteInfoCollector.ResetStatic();
        RefCacheFacade.ResetStatic();
        _game.Dispose();
    }

    /// <summary>
    /// A list of atlases is searched in its own order and nothing outside it counts: "y" within
    /// CAtlas yields null, though AAtlas has it.
    /// </summary>
    [Theory]
    [InlineData("y", null, "AAtlas")] // the first that was told of
    [InlineData("y", "BAtlas AAtlas", "BAtlas")]
    [InlineData("y", "CAtlas", null)]
    [InlineData("z", null, null)]
    public void The_atlas_of_a_sprite_is_found(string sprite, string? within, string? atlas) =>
        Assert.Equal(atlas, UIAtlasSpriteInfoCollector.instace.QueryUIAtlasBySpriteName(sprite, within?.Split(' ')));

    [Fact]
    public void A_sprite_holds_one_atlas_at_a_time()
    {
        var widget = new SceneObject().AddComponent<SpriteWidget>();
        var icon = new MultipleAtlasSpriteWrapper(widget, [(object)"BAtlas", new[] { "AAtlas", "BAtlas" }, 7]);
        Assert.True(icon.HasAtlas("AAtlas") && !icon.HasAtlas("7"));

        // "x" is in AAtlas alone and "y" is found in BAtlas first, so the icon changes from A to B
        // and back. The repeated "x" must not take a second hold, which would keep AAtlas alive
        // after Dispose.
        foreach (string name in (string[])["x", "x", "y", "x"]) icon.spriteName = name;
        Assert.Equal(("x", "AAtlas", true), (icon.spriteName, widget.atlas!.Name, icon.isValid));
        Age();
        Assert.True(IsKept("AAtlas") && !IsKept("BAtlas"));

        // An unknown name falls back to a sprite in NewUniversalAtlas, so the icon stays valid.
        icon.spriteName = "nobody knows it";
        Assert.Equal(("ui_daoju_jianying", true), (icon.spriteName, icon.isValid));
        icon.Dispose();
        Assert.Equal((null, ""), (widget.atlas, widget.spriteName));
        Age();
        Assert.False(IsKept("AAtlas") || IsKept("NewUniversalAtlas"));

        // A soft restart clears the cache before it destroys the widgets.
        icon.spriteName = "x";
        RefCacheFacade.ResetStatic();
        icon.Dispose();
        Assert.Empty(_game.Errors);
    }

    /// <summary>Advances the time by half a minute, after which unused atlases are released.</summary>
    private static void Age()
    {
        for (int i = 0; i < 6; i++) RefCacheFacade.instance.Tick();
    }

    private static bool IsKept(string atlas)
    {
        if (RefCacheFacade.instance.RetrieveCache(EngineObjectType.Other, atlas) is not { } cached) return false;
        // The query itself takes a hold; unless it is given back, asking would keep the atlas in
        // the cache.
        RefCacheFacade.instance.ReleaseCache(cached);
        return true;
    }
}
