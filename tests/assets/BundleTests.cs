using System;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Selvane.Config;
using Xunit;

namespace Cinderhold.Tests.Assets;

public sealed class BundleTests : IDisposable
{
    private readonly World _world = new();
    private readonly PackedContent _content = new(
        ("bundles/Prefabs/UI/Cottage.json", """{ "SpriteRenderer": { "sprite": "UITexture/Roof" }, "children": [{ "name": "door" }] }"""),
        ("bundles/UITexture/Roof.svg", PackedContent.OfGame("art/ui/button-normal.svg")),
        ("bundles/Bytes/Map.txt", "a map"),
        ("bundles/Serialized/Hill.mesh.json",
            """
            { "vertices": [[0, 0, 0], [0, 1, 0], [1, 0, 0]], "uv": [[0, 0], [0, 1], [1, 0]], "colors": ["#FF0000", "#00FF00", "#0000FF"],
              "triangles": [[0, 1, 2], [2, 1, 0]] }
            """),
        ("bundles/UITexture/Mirror.target.json", """{ "width": 300, "height": 200, "depth": false, "mipmaps": true, "format": "R8" }"""),
        ("bundles/Materials/Glass.material.json", """{ "shader": "Engine/Sprite", "_MainTex": "UITexture/Mirror" }"""),
        ("bundles/Prefabs/Lookout.json", """{ "Camera": { "targetTexture": "UITexture/Mirror" }, "MeshRenderer": { "sharedMaterial": "Materials/Glass" } }"""),
        ("resources/Town/Mill.txt", "a mill"),
        ("resources/Town/Sign.json", """{ "SpriteRenderer": { "sprite": "UITexture/Roof" } }"""),
        ("resources/Shaders/ZAD/Lake.glsl", "#pragma shader ZAD/Lake\nvoid main() {}\n"));

    public void Dispose()
    {
        foreach (var bundle in AssetBundle.Loaded.ToArray()) bundle.Unload(destroyAssets: true);
        _content.Dispose();
        _world.Dispose();
    }

    private string PathOf(string bundle) => Path.Combine(_content.Output, "Bundles", bundle);

    private void Wait(Func<bool> done)
    {
        for (int i = 0; i < 2000 && !done(); i++, Thread.Sleep(2)) _world.Step();
        Assert.True(done());
    }

    [Fact]
    public void A_bundle_gives_its_main_asset_and_takes_it_away_again()
    {
        var roof = AssetBundle.Load(PathOf("Roof.tex"), 18)!;
        var cottage = AssetBundle.Load(PathOf("Cottage.prefab"), 18)!;
        Assert.Equal("Cottage.prefab", cottage.Name);
        var template = cottage.LoadAsset<SceneObject>("cottage")!;
        var sprite = template.GetComponent<SpriteRenderer>()!.Sprite!;
        Assert.Same(roof.LoadAsset<Texture2D>("Roof"), sprite.Texture);
        Assert.Equal((192f, 60f, 150f), (sprite.Rect.Width, sprite.Border.X, sprite.PixelsPerUnit));
        Assert.Null(cottage.LoadAsset("Roof"));

        var copy = EngineObject.Copy(template);
        roof.Unload(destroyAssets: true);
        Assert.True(sprite == null && copy.GetComponent<SpriteRenderer>()!.Sprite == null);
        cottage.Unload(destroyAssets: false);
        Assert.True(template != null && cottage == null);
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_mesh_keeps_its_parts()
    {
        var mesh = AssetBundle.Load(PathOf("Hill.asset"), 18)!.LoadAsset<Mesh>("Hill")!;
        Assert.Equal((3, 2, new Vector2(0, 1), new Color32(0, 0, 255, 255)), (mesh.VertexCount, mesh.SubMeshCount, mesh.Uv[1], mesh.Colors[2]));
        Assert.Equal([2, 1, 0], mesh.GetTriangles(1).ToArray());
        var copy = EngineObject.Copy(mesh);
        copy.Vertices = [Vector3.One];
        Assert.Equal(3, mesh.VertexCount);
    }

    [Fact]
    public void A_camera_draws_into_the_texture_that_a_material_shows()
    {
        var lookout = EngineObject.Copy(AssetBundle.Load(PathOf("Lookout.prefab"), 18)!.LoadAsset<SceneObject>("Lookout")!);
        var target = lookout.GetComponent<Camera>()!.TargetTexture!;
        Assert.Equal((300, 200, 0, true, TextureFormat.R8), (target.Width, target.Height, target.DepthBits, target.HasMipmaps, target.Format));
        Assert.Same(target, lookout.GetComponent<MeshRenderer>()!.SharedMaterial!.MainTexture);
        Assert.Null(Camera.Main);
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_camera_whose_target_is_broken_keeps_out_of_the_window()
    {
        File.WriteAllBytes(PathOf("Mirror.asset"), File.ReadAllBytes(PathOf("Mirror.asset"))[..^2]);
        var lookout = AssetBundle.Load(PathOf("Lookout.prefab"), 18)!.LoadAsset<SceneObject>("Lookout")!;
        Assert.NotNull(lookout.GetComponent<Camera>()!.TargetTexture);
        Assert.Contains("Mirror.asset", Assert.Single(_world.Errors));
    }

    [Fact]
    public void What_nothing_uses_any_more_is_given_back()
    {
        var used = BuiltInAssets.Load<SpriteRenderer>("Town/Sign")!;
        var seen = LoadMill();
        BuiltInAssets.UnloadUnused();
        Assert.False(seen.IsAlive);
        Assert.Same(used, BuiltInAssets.Load<SpriteRenderer>("Town/Sign"));
        Assert.Equal("a mill", BuiltInAssets.Load<TextAsset>("Town/Mill")!.Text);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference LoadMill() => new(BuiltInAssets.Load<TextAsset>("Town/Mill"));

    [Fact]
    public void Loading_in_the_background_ends_between_frames_and_a_load_at_once_may_come_before()
    {
        AssetBundle? found = null;
        var loading = AssetBundle.LoadAsync(PathOf("Map.bytes"), 18);
        loading.Completed += done => found = done.Result;
        Thread.Sleep(100);
        Assert.False(loading.IsDone); // no frame has begun yet
        var atOnce = AssetBundle.Load(PathOf("Map.bytes"), 18);
        Assert.Equal("a map", atOnce!.LoadAsset<TextAsset>("Map")!.Text);
        Wait(() => loading.IsDone);
        Assert.Same(atOnce, found);

        var asset = atOnce.LoadAssetAsync("Map", typeof(TextAsset));
        Assert.False(asset.IsDone);
        Wait(() => asset.IsDone);
        Assert.Same(atOnce.LoadAsset("Map"), asset.Result);

        var missing = AssetBundle.LoadAsync(PathOf("Nothing.tex"), 18);
        Wait(() => missing.IsDone);
        Assert.Null(missing.Result);
    }

    [Theory]
    [InlineData("town/mill", "a mill")]
    [InlineData("Town\\Mill", "a mill")]
    [InlineData("Town/Mill.txt", null)]
    [InlineData("../resources/Town/Mill", null)]
    [InlineData("../Bundles/Map", null)]
    [InlineData("/etc/hostname", null)]
    [InlineData("", null)]
    public void Built_in_assets_are_found_by_path_and_nothing_else_is(string path, string? text) =>
        Assert.Equal(text, BuiltInAssets.Load<TextAsset>(path)?.Text);

    [Fact]
    public void What_refers_to_a_bundle_that_is_not_loaded_brings_it_along()
    {
        var loading = BuiltInAssets.LoadAsync<SpriteRenderer>("Town/Sign");
        Wait(() => loading.IsDone);
        Assert.Equal(192, loading.Result!.Sprite!.Texture.Width);
    }

    [Theory]
    [InlineData("Cottage.prefab", 5)] // cut off within the header
    [InlineData("Cottage.prefab", 40)]
    [InlineData("Cottage.prefab", -3)] // the last bytes are missing
    [InlineData("Roof.tex", -500)]
    [InlineData("Roof.tex", 0)]
    public void A_broken_bundle_gives_one_line_and_something_to_see(string bundle, int length)
    {
        var bytes = File.ReadAllBytes(PathOf(bundle));
        File.WriteAllBytes(PathOf(bundle), bytes[..(length > 0 ? length : bytes.Length + length - 1)]);
        var asset = AssetBundle.Load(PathOf(bundle), 18)!.LoadAsset(Path.GetFileNameWithoutExtension(bundle));
        Assert.Contains(PathOf(bundle), Assert.Single(_world.Errors));
        if (asset is Texture2D texture) Assert.Equal(Texture2D.StandIn.Pixels.Length, texture.Pixels.Length);
        else Assert.NotNull(EngineObject.Copy(Assert.IsType<SceneObject>(asset)).GetComponent<SpriteRenderer>()!.Sprite);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the object that uses the asset did not load it through the game, and still needs it
    public void A_bundle_that_came_along_before_the_game_loaded_it_goes_when_its_user_has_gone(bool userGoes)
    {
        var sprite = AssetBundle.Load(PathOf("Cottage.prefab"), 18)!.LoadAsset<SpriteRenderer>("Cottage")!.Sprite;
        var roof = AssetBundle.Load(PathOf("Roof.tex"), 18)!;
        if (userGoes) AssetBundle.Load(PathOf("Cottage.prefab"), 18)!.Unload(destroyAssets: true);
        roof.Unload(destroyAssets: true);
        Assert.Equal(userGoes, sprite == null);
    }

    [Theory]
    [InlineData("T.json", "{\n \"name\": ", "T.json:2", typeof(SceneObject))]
    [InlineData("T.svg", "<svg", "T.svg:1", typeof(Sprite))]
    [InlineData("T.png", "nonsense", "T.png", typeof(Texture2D))]
    [InlineData("T.target.json", "{ \"width\": 4 }", "T.target.json:1", typeof(RenderTexture))]
    [InlineData("T.atlas.json", "{}", "T.atlas.json:1", typeof(SpriteAtlas))]
    public void A_source_that_cannot_be_packed_gives_one_line_with_its_place_and_a_stand_in(string file, string text, string place, Type type)
    {
        _content.Write("resources/" + file, text);
        _content.Pack();
        Assert.NotNull(BuiltInAssets.Load("T", type));
        Assert.Contains($"resources/{place}: ", Assert.Single(_world.Errors));
    }

    [Fact]
    public void A_source_that_breaks_does_not_leave_its_old_file_in_use()
    {
        _content.Write("bundles/Prefabs/UI/Cottage.json", "{");
        _content.Pack();
        Assert.Null(AssetBundle.Load(PathOf("Cottage.prefab"), 18)!.LoadAsset<SceneObject>("Cottage")!.Transform.Find("door"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void A_built_in_template_cut_within_its_lead_is_no_text_and_is_seen_among_widgets(int length)
    {
        string file = Path.Combine(_content.Output, "resources/Town/Sign.prefab");
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..length]);
        var root = new SceneObject { Layer = Layers.UI }.Transform;
        root.LocalScale = new(2 / 1920f);
        var shown = EngineObject.Copy(BuiltInAssets.Load<SpriteRenderer>("Town/Sign")!, root);
        _world.Step();
        Assert.Contains(file, Assert.Single(_world.Errors));
        Assert.Equal(Layers.UI, shown.SceneObject.Layer);
        Assert.InRange(shown.Sprite!.LocalRect.Height, 100, 400);
    }

    [Fact]
    public void A_broken_mesh_and_a_broken_atlas_show_something()
    {
        _content.Write("resources/Land.json", """{ "MeshFilter": { "sharedMesh": "Serialized/Hill" }, "WidgetAtlas": { "sprites": "Roofs" } }""");
        _content.Write("resources/Roofs.atlas.json", """{ "art": ["UITexture/Roof"] }""");
        _content.Pack();
        foreach (string file in (string[])[PathOf("Hill.asset"), Path.Combine(_content.Output, "resources/Roofs.spriteatlas")])
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..^3]);
        var land = BuiltInAssets.Load<SceneObject>("Land")!;
        Assert.False(land.GetComponent<MeshFilter>()!.SharedMesh!.Triangles.IsEmpty);
        Assert.NotNull(land.GetComponent<WidgetAtlas>()!.GetSprite("Roof"));
        Assert.NotNull(land.GetComponent<WidgetAtlas>()!.sprites!.GetSprite("Roof"));
        Assert.Equal(2, _world.Errors.Count);
    }

    [Fact]
    public void Random_damage_is_never_worse_than_a_stand_in()
    {
        var random = new Random(5);
        var bytes = File.ReadAllBytes(PathOf("Cottage.prefab"));
        for (int round = 0; round < 500; round++)
        {
            var damaged = (byte[])bytes.Clone();
            for (int i = 0; i < 3; i++) damaged[random.Next(18, bytes.Length)] = (byte)random.Next(256);
            string path = PathOf($"Damaged{round}.prefab");
            File.WriteAllBytes(path, damaged);
            var bundle = AssetBundle.Load(path, 18)!;
            bundle.LoadAll<EngineObject>();
            bundle.Unload(destroyAssets: true);
        }
    }

    [Fact]
    public void The_list_of_bundles_tells_what_each_one_needs()
    {
        var options = new JsonSerializerOptions { IncludeFields = true };
        var list = ConfigFormatter.DeserializeAssetsList(File.ReadAllBytes(Path.Combine(_content.Output, "Config/Common/Assets.bytes")),
            json => JsonSerializer.Deserialize<AssetList>(json, options)!);
        Assert.Equal(["AllShaders.shader", "Cottage.prefab", "Glass.mat", "Hill.asset", "Lookout.prefab", "Map.bytes",
            "Mirror.asset", "Roof.asset", "Roof.tex", "UIAtlasCollector.bytes"], list.nodes!.Select(node => node.id).Order(StringComparer.Ordinal));
        Assert.Equal("Roof.tex", list.nodes![Assert.Single(list["Cottage.prefab"].dependIndexes!)].id);
        Assert.Equal("ZAD/Lake", Assert.Single(AssetBundle.Load(PathOf("AllShaders.shader"), 18)!.LoadAll<Shader>()).Name);
    }
}
