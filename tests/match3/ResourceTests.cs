using System;
using System.IO;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Match3;

public sealed class ResourceTests : IDisposable
{
    private readonly World _world = new();
    private readonly PackedContent _content = new(
        ("resources/Piece.json", "{ \"name\": \"piece\" }"),
        ("resources/Picture.png.bytes", "no image"));

    public void Dispose()
    {
        ZResourceManager.Release();
        _content.Dispose();
        _world.Dispose();
    }

    [Fact]
    public void An_asset_is_loaded_once_and_copied_as_often_as_asked()
    {
        var resources = ZResourceManager.Instance;
        var template = resources.CreateSync<SceneObject>("Piece", false);
        Assert.NotNull(template);
        Assert.Same(template, resources.CreateSync<SceneObject>("Piece", false));
        Assert.NotSame(resources.CreateSync<SceneObject>("Piece", true), resources.CreateSync<SceneObject>("Piece", true));

        Assert.Null(resources.CreateSync<Texture2D>("Piece", false)); // the first one to ask decided what it is
        Assert.Null(resources.CreateSync<SceneObject>("", true));
        Assert.Null(resources.CreateSync<SceneObject>("../Piece", true));
        SceneObject? told = template;
        resources.CreateAsync<SceneObject>("Missing", true, missing => told = missing);
        Assert.Null(told);
    }

    [Fact]
    public void A_sprite_is_made_of_a_texture_and_only_made_textures_are_destroyed()
    {
        var resources = ZResourceManagerEx.Instance;
        Assert.Null(resources.LoadImageOrRaw("Picture.png", default));
        Assert.Throws<ArgumentException>(() => resources.SetReadOnlyPath(""));

        var texture = new Texture2D(8, 4) { Name = "mine" };
        resources.ReleaseTex(texture);
        _world.Step();
        Assert.False(texture.IsDestroyed);
        texture.Name = "__kiln_dyn";
        var renderer = new SceneObject("shown").AddComponent<SpriteRenderer>();
        renderer.Sprite = new Sprite(texture, new Rect(0, 0, 8, 4), new Vector2(0.5f));
        resources.DestroyRawSpriteTexture(renderer);
        _world.Step();
        Assert.True(texture.IsDestroyed);
        Assert.Null(renderer.Sprite);
    }

    [Fact]
    public void Texts_without_a_translation_show_their_code_when_they_have_a_parameter()
    {
        var texts = ZLocalizationManager.Instance;
        Assert.Equal("", texts.Translate("TID_CODE_STAGE_NUM"));
        Assert.Equal("TID_CODE_STAGE_NUM", texts.Translate("TID_CODE_STAGE_NUM", 5));

        var label = new SceneObject("label").AddComponent<CanvasText>();
        ZLocalizeLabel.SetText(label, "TID_CODE_LEVEL", 12);
        Assert.Equal("TID_CODE_LEVEL", label.Text);
        ZLocalizeLabel.SetText(label, "TID_CODE_LEVEL");
        Assert.Equal("", label.Text);

        texts.CurrentLang = "KR";
        Assert.Equal("EN", texts.CurrentLang);
        Assert.Same(texts.CurrentFont, label.Font);
    }

    [Fact]
    public void Tables_come_from_their_group_or_else_from_the_first()
    {
        WriteTable("0/audio_0", "first");
        WriteTable("0/booster_0", "first");
        WriteTable("3/audio_3", "third");
        WriteTable("0/audio_en_0", "english");

        var tables = ZTableManager.Instance;
        tables.ReloadTables("Tables", 3, ["audio", "booster"]);
        Assert.Equal("third", tables.GetAudioByID(1)!.Resource);
        Assert.Single(tables.GetBooster.entries);
        Assert.Empty(_world.Errors);

        tables.ReloadPartialTable("Tables", 3, "audio", "");
        Assert.Equal("english", tables.GetAudioByID(1)!.Resource);
        tables.LoadTables("Tables/0");
        Assert.Equal("first", tables.GetAudioByID(1)!.Resource);
        Assert.Contains(_world.Errors, error => error.EndsWith("LoadTables  Tables/0/m3_goal==null"));
    }

    [Fact]
    public void A_broken_table_does_not_keep_the_next_reload_waiting()
    {
        WriteTable("0/audio_0", "first");
        File.WriteAllText(TableFile("0/booster_0"), "{}");
        var host = new SceneObject("host").AddComponent<RoutineHost>();
        bool isDone = false;
        host.StartRoutine(ZTableManager.Instance.ReloadTablesCo("Tables", 0, () => isDone = true, ["booster"]));
        host.StartRoutine(ZTableManager.Instance.ReloadTablesCo("Tables", 0, () => isDone = true, ["audio"]));
        _world.Step(10);
        Assert.True(isDone);
        Assert.Equal("first", ZTableManager.Instance.GetAudioByID(1)!.Resource);
    }

    public sealed class RoutineHost : Component;

    private string TableFile(string name) => Path.Combine(_content.Output, "resources/Tables", name + ".json");

    private void WriteTable(string name, string resource)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(TableFile(name))!);
        File.WriteAllText(TableFile(name), $$"""[{"id": 1, "resource": "{{resource}}"}]""");
    }
}
