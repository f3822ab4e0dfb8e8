using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;
using ZAD.Framework;

namespace Cinderhold.Tests.City;

public sealed class FogTests : IDisposable
{
    private readonly World _world = new();
    private readonly MapStage _stage = new(2);
    private readonly int _lodBefore = Shader.MaximumLod;

    public FogTests() => Shader.MaximumLod = 200;

    private static CityFogOfWarMask Mask => CityFogOfWarMask.instance;

    public void Dispose()
    {
        MapStage.Close();
        _world.Dispose();
        Shader.MaximumLod = _lodBefore;
        Screen.SetSize(1080, 1920);
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void Merged_fog_lies_on_the_town_and_keeps_one_buffer_through_a_resize_and_another_camera()
    {
        var land = new TownScenery();
        land.Show(1UL << 27, 63, 1);
        // The fog is hidden before it was merged, as in a quick flight to the world.
        _world.Step(2);
        land.Root.SceneObject.SetActive(false);
        land.Root.SceneObject.SetActive(true);
        _world.Step(30);
        var merged = FogRenderToRTT.Instance!.GetComponent<MeshRenderer>()!;
        Assert.True(Vector3.Distance(MapStage.Tile(34, 34), merged.Bounds.Center) < 1e-4f);
        Assert.Equal("Map/FogThick", merged.SharedMaterial!.Shader.Name);
        var thin = land.Root.Find("ThinFog")!.GetComponentsInChildren<MeshRenderer>().Single();
        Assert.True(Vector3.Distance(MapStage.Tile(AreaSet.Middle(63).X, AreaSet.Middle(63).Y), thin.Bounds.Center with { Z = 0 }) < 1e-3f);
        Assert.Equal([27, 63], Enumerable.Range(0, 64).Where(area => Shader.Globals.GetFloats("_mapStates")![area] == 1));

        Screen.SetSize(800, 600);
        _world.Step(2);
        Assert.Equal((400, 300), (Shader.Globals.GetTexture("_mapsTex")!.Width, Shader.Globals.GetTexture("_mapsTex")!.Height));

        var other = new SceneObject("other").AddComponent<Camera>();
        other.AddComponent<FogCameraSwith>();
        _world.Step(2);
        Assert.Equal((0, 1), (Buffers(_stage.Camera), Buffers(other)));
        other.SceneObject.SetActive(false);
        Assert.Equal((1, 0), (Buffers(_stage.Camera), Buffers(other)));
        land.Root.SceneObject.DestroyNow();
        Assert.Equal(0, Buffers(_stage.Camera));
    }

    [Fact]
    public void A_reveal_plays_once_and_its_object_goes_back_to_the_pool_empty()
    {
        var (root, fog, block) = (new SceneObject("root").Transform, new FogEventProcessor(), new MaterialPropertyBlock());
        fog.RefreshFogConfig(FogObjectType.RevealDisplay, 0, 0, 10, 20, root, 4, 1);
        fog.RefreshAndLoad();
        var shown = root.GetChild(0).SceneObject;
        Assert.Equal(Layers.DONT_SHOW, shown.Layer);
        fog.FadeIn();
        fog.RefreshAndLoad();
        fog.PlayAnim(-1);
        _world.Step(30);
        fog.PlayAnim(-1);
        _world.Step(25);
        shown.GetComponent<MeshRenderer>()!.GetPropertyBlock(block);
        Assert.Equal((Layers.CITY_FOG, 1f), (shown.Layer, block.GetFloat("_revealProgress")));

        fog.RefreshFogConfig(FogObjectType.FullAndOpaque, 0, 0, 10, 20, root, 4, 1);
        fog.RefreshAndLoad();
        Assert.Same(shown, SceneObjectPool.instance.Get());
        Assert.Equal((0, 1), (shown.Layer, shown.Components.Count));
    }

    [Fact]
    public void A_flash_unloads_itself()
    {
        var (root, fog) = (new SceneObject("root").Transform, new FogEventProcessor());
        fog.RefreshRevealingFogConfig(10, 10, root);
        fog.RefreshAndLoad();
        fog.FadeOut();
        Assert.True(root.GetChild(0).SceneObject.ActiveSelf);
        _world.Step(15);
        Assert.Equal(0, root.ChildCount);
        fog.Dispose();
    }

    [Theory]
    [InlineData(200, FogMatType.AreaTransparentFog, false)]
    [InlineData(200, FogMatType.TransparentDisplayFog, true)]
    [InlineData(500, FogMatType.TransparentBuildingFog, true)]
    [InlineData(500, FogMatType.Preserve1, false)]
    public void Some_materials_exist_only_where_fog_is_not_merged(int lod, FogMatType type, bool exists)
    {
        Shader.MaximumLod = lod;
        Assert.Equal(exists, CityFogOfWarManager.instance.GetFogSharedMaterialByType(type) != null);
    }

    [Fact]
    public void A_hole_falls_off_around_its_square_and_does_not_outlive_its_mask()
    {
        BuildMask();
        var hole = Hole(10, 10, 1);
        Mask.AddData(hole, true);
        Mask.AddData(Hole(0, 68, 1), true);
        Assert.Equal([0, 0, 0, 191, 255], AlphasFromMiddle());
        Mask.RemoveData(hole, true);
        Assert.Equal([255, 255, 255, 255, 255], AlphasFromMiddle());

        Mask.AddData(hole, true);
        Mask.Dispose();
        BuildMask();
        Mask.AddData(Hole(10, 10, 0.2f), true);
        Assert.Equal([204, 204, 204, 242, 255], AlphasFromMiddle());

        new SceneObject("tuning").AddComponent<CameraAdjust>().fogRange = 0.015f;
        _world.Step();
        Assert.Equal([0, 0, 255, 255, 255], AlphasFromMiddle());
        CameraAdjust.ResetStatic();
    }

    [Fact]
    public void A_mask_template_without_a_border_is_refused_and_leaves_nothing_behind()
    {
        Assert.Throws<InvalidOperationException>(() => Mask.Initialize(1, 1, "", "", "", "City/ExploreFinishRog", true, false));
        Assert.False(Mask.initialized || Mask.fogSceneObject != null);
        BuildMask();
        Assert.True(Mask.initialized);
    }

    private static int Buffers(Camera camera) => camera.GetCommandBuffers(CameraEvent.BeforeOpaque).Count();

    private static void BuildMask() => Mask.Initialize(68, 68, "Materials/Map/FogBorder", "Materials/Map/FogMist", "", "", false, false);

    private static int[] AlphasFromMiddle() =>
        [.. Enumerable.Range(10, 5).Select(column => (int)Mask.fogSceneObject!.GetComponent<MeshFilter>()!.SharedMesh!.Colors[10 * 69 + column].A)];

    private static CityFogOfWarData Hole(int x, int y, float strength)
    {
        var hole = CityFogOfWarData.GenerateData(0.025f, strength, null, false);
        hole.centerX = x;
        hole.centerY = y;
        hole.cirleRange = 2;
        return hole;
    }
}
