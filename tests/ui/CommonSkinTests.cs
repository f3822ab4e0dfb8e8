/*
 * Checks skins that give behaviour to the named parts of a template, here an item's icon and a
 * window's close button. Skinned builds such a template with a single named part, and Picture
 * draws the sprites as plain SVG. Collector and cache are static, so Dispose resets them before
 * the bundles go.
 */
using System;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Cinderhold.Tests.Resources;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class CommonSkinTests : IDisposable
{
    private readonly GameBundles _game = new(
        ("art/wide.svg", Picture(120, 60)),
        ("art/tall.svg", Picture(60, 120)),
        ("bundles/Atlas/Icon01.atlas.json", """{ "sprites": { "wide": "art/wide", "tall": "art/tall" } }"""),
        ("bundles/Prefabs/UI/Atlas/Icon01Atlas.json", """{ "WidgetAtlas": { "sprites": "Atlas/Icon01" } }"""));

    public void Dispose()
    {
        UIAtlasSpriteInfoCollector.ResetStatic();
        RefCacheFacade.ResetStatic();
        _game.Dispose();
    }

    [Theory]
    [InlineData("wide", 100, 50)]
    [InlineData("tall", 50, 100)]
    public void An_item_s_icon_keeps_its_proportions_within_the_template_s_square(string name, int width, int height)
    {
        UIAtlasSpriteInfoCollector.instace.AddSpriteInfo("Icon01Atlas", ["wide", "tall"]);
        var icon = new SceneObject().AddComponent<SpriteWidget>();
        icon.SetDimensions(100, 100);
        var skin = new ComItemSkin(Skinned("iconSprite", icon));
        // The other sprite comes first to show that the square is remembered: "wide" makes the
        // icon 100 x 50, and fitting "tall" into that would give 25 x 50 rather than 50 x 100.
        skin.SetIcon(name == "wide" ? "tall" : "wide");
        skin.SetIcon(name);
        Assert.Equal((width, height), (icon.width, icon.height));
    }

    [Fact]
    public void A_skin_passes_clicks_on_until_it_is_disposed_of_and_does_without_missing_parts()
    {
        var close = new SceneObject();
        var skin = new ComWindowSkin(Skinned("close", close));
        var clicks = 0;
        skin.onClose = _ => clicks++;
        // The template has no part for a title, so this must pass without failing.
        skin.SetTitle("no label for it");
        close.Send("OnClick");
        skin.Dispose();
        close.Send("OnClick");
        // The click after Dispose is not counted.
        Assert.Equal(1, clicks);
    }

    private static string Picture(int width, int height) =>
        $"""<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><rect width="{width}" height="{height}"/></svg>""";

    private static SceneObject Skinned(string name, EngineObject part)
    {
        var skin = new SceneObject().AddComponent<ScriptViewSkin>();
        skin.singlePropList.Add(new() { propName = name, propVal = part });
        return skin.SceneObject;
    }
}
