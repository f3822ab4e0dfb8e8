using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;
using ZAD.Framework.Map;

namespace Cinderhold.Tests.Fx;

public sealed class SpriteLookTests : IDisposable
{
    private readonly World _world = new();
    private readonly MaterialPropertyBlock _block = new();

    public void Dispose() => _world.Dispose();

    private static Sprite Named(string name) => new(new Texture2D(4, 4)) { Name = name };

    private Vector4 Place(Renderer renderer)
    {
        renderer.GetPropertyBlock(_block);
        return _block.GetVector("_MainTex_ST");
    }

    [Fact]
    public void A_pack_gives_sprites_and_their_groups_materials()
    {
        var material = new Material("Engine/Sprite");
        var pack = new SceneObject("pack").AddComponent<EngineSpritePack>();
        Sprite first = Named("a"), second = Named("a"), bare = Named("b");
        pack.groups = [new() { mat = material, sprites = [first] }, new() { sprites = [second, bare] }];
        Assert.Same(first, pack.GetSprite("a"));
        Assert.Same(material, pack.GetSpriteMat("a"));
        Assert.Same(bare, pack.GetSprite("b"));
        Assert.Null(pack.GetSpriteMat("b"));
        Assert.Null(pack.GetSprite(""));
    }

    [Fact]
    public void Groups_without_a_material_are_no_part_of_an_advanced_pack()
    {
        var pack = new SceneObject("pack").AddComponent<AdvancedEngineSpritePack>();
        pack.groups = [new() { sprites = [new() { path = "a" }] },
            new() { mat = new Material("Engine/Sprite"), sprites = [new() { path = "b", size = 1 }, new() { path = "b", size = 2 }] }];
        Assert.False(pack.HasSprite("a"));
        Assert.Equal(2, pack.GetSprite("b")!.size);
        Assert.NotNull(pack.GetSpriteMat("b"));
    }

    [Fact]
    public void A_number_of_a_material_arrives_and_stays()
    {
        var at = new SceneObject("driven", active: false);
        var material = at.AddComponent<SpriteRenderer>().SharedMaterial = new Material("Sprites/ColorMask");
        var driver = at.AddComponent<MaterialFloatParamDriver>();
        driver.paramName = "_Blend";
        driver.endVal = 1;
        driver.duration = 0.5f;
        at.SetActive(true);
        _world.Step(10, 0.02f);
        Assert.InRange(material.GetFloat("_Blend"), 0.3f, 0.5f);
        _world.Step(40, 0.02f);
        Assert.Equal(1, material.GetFloat("_Blend"));
    }

    [Fact]
    public void A_texture_moves_and_starts_over_but_never_jumps()
    {
        var renderer = new SceneObject("moving").AddComponent<MeshRenderer>();
        var moving = renderer.AddComponent<UVAnimation>();
        moving.x1speed = 10;
        moving.y1speed = -10;
        moving.tilingX = 2;
        for (int i = 0; i < 20; i++)
        {
            var before = Place(renderer);
            _world.Step(1, 0.2f);
            var now = Place(renderer);
            Assert.Equal((2, 1), (now.X, now.Y));
            Assert.InRange((now.Z - before.Z + 1) % 1, 0, 0.334f);
            Assert.InRange(now.W, -1, 0);
        }
    }

    [Fact]
    public void A_mesh_shows_a_sprite_by_name_and_hides_without_one()
    {
        var at = new SceneObject("icon");
        var icon = at.AddComponent<UIAtlasWithMeshRenderer>();
        icon.meshRenderer = at.AddComponent<MeshRenderer>();
        icon.material = new Material("Engine/Sprite") { MainTexture = new Texture2D(128, 64) };
        icon.sprites = [new AtlasSprite("coin", 64, 0, 32, 16)];
        _world.Step();
        Assert.False(icon.meshRenderer.Enabled);
        icon.spName = "coin";
        Assert.True(icon.meshRenderer.Enabled);
        Assert.Equal(new Vector4(0.25f, 0.25f, 0.5f, 0.75f), Place(icon.meshRenderer));
    }

    [Fact]
    public void Renderers_get_back_what_was_collected()
    {
        var root = new SceneObject("root");
        var (material, mesh) = (new Material("Engine/Sprite"), new Mesh());
        for (int i = 0; i < 2; i++)
        {
            var part = new SceneObject("part");
            part.Transform.SetParent(root.Transform);
            part.AddComponent<MeshFilter>().SharedMesh = mesh;
            part.AddComponent<MeshRenderer>().SharedMaterial = material;
        }
        var collector = root.AddComponent<MeshRendererResourceCollector>();
        collector.CollectResource();
        Assert.Equal((1, 1, 2), (collector.materials.Length, collector.meshes.Length, collector.renderers.Length));
        Assert.Null(collector.renderers[1]!.SharedMaterial);
        _world.Step();
        Assert.Same(material, collector.renderers[1]!.SharedMaterial);
        Assert.Same(mesh, collector.renderers[1]!.GetComponent<MeshFilter>()!.SharedMesh);
    }

    [Fact]
    public void Effects_of_a_batch_share_one_copy_of_their_material()
    {
        var at = new SceneObject("batch", active: false);
        var batch = at.AddComponent<ParticleShaderBatchAdjustColor>();
        batch.renderers = [new SceneObject("a").AddComponent<SpriteRenderer>(), new SceneObject("b").AddComponent<SpriteRenderer>()];
        batch.sharedMaterial = new Material("Engine/Particle");
        at.SetActive(true);
        Assert.False(batch.renderers[0]!.Enabled);
        _world.Step();
        var copy = batch.renderers[0]!.SharedMaterial!;
        Assert.Same(copy, batch.renderers[1]!.SharedMaterial);
        Assert.NotSame(batch.sharedMaterial, copy);
        batch.color = new Color(1, 0, 0, 1);
        _world.Step();
        Assert.Equal(batch.color, copy.GetColor("_TintColor"));
        at.DestroyNow();
        Assert.Null(batch.renderers[0]!.SharedMaterial);
    }

    [Fact]
    public void Things_of_the_map_have_their_places()
    {
        var boss = new SceneObject("boss").AddComponent<SpriteRenderer>();
        LayerManager.SetLayer(boss, MapObjectDisplayType.WORLD_BOSS_2);
        Assert.Equal((500, 401, 401, 0),
            (boss.SortingOrder, LayerManager.GetSortingOrder(54), LayerManager.GetSortingOrder(55), LayerManager.GetSortingOrder(13)));
    }
}
