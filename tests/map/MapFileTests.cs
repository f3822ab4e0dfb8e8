using System;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Framework.MapEditorRuntime;
using Xunit;

namespace Cinderhold.Tests.Map;

public sealed class MapFileTests : IDisposable
{
    private readonly World _world = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-map-").FullName;

    public void Dispose()
    {
        Directory.Delete(_folder, recursive: true);
        _world.Dispose();
    }

    [Fact]
    public void A_written_map_is_read_back_with_its_trees_in_groups()
    {
        byte[] bytes = Written();
        Assert.Equal(10 + 73 + 2 * 45 + 3 * 20, bytes.Length);
        MapWorldTool.ReadObjFromBytes(bytes, out var mountains, out var trees);
        Assert.Equal((new Vector3(4, 6, 8), 9), (mountains[0].bounds.Size, mountains[0].assetId));
        Assert.Equal([(40, 2, 5), (41, 1, 0)], trees.Select(group => (group.id, group.children.Count, (int)group.maxLodLevel)));
        Assert.Equal(bytes, MapWorldTool.ToBytes(mountains, trees));
    }

    [Fact]
    public void A_file_that_is_cut_anywhere_is_refused()
    {
        byte[] bytes = Written();
        for (int length = 0; length < bytes.Length; length++)
            Assert.Throws<EndOfStreamException>(() => MapWorldTool.ReadObjFromBytes(bytes[..length], out _, out _));
    }

    [Theory]
    [InlineData(1, -1, "byte 1: expected a count of 0 to 3, got -1")]
    [InlineData(79, int.MaxValue, "byte 79: expected a count of 0 to 3, got 2147483647")]
    [InlineData(124, 1000, "byte 124: expected a count of 0 to 5, got 1000")]
    [InlineData(33, 0x7FC00000, "byte 33: expected a number within 100000 of 0, got NaN")]
    [InlineData(9, 0x7F000000, "byte 9: expected a number")]
    public void A_broken_value_is_told_with_its_place(int at, int value, string told)
    {
        byte[] bytes = Written();
        BitConverter.TryWriteBytes(bytes.AsSpan(at), value);
        Assert.Contains(told, Assert.ThrowsAny<Exception>(() => MapWorldTool.ReadObjFromBytes(bytes, out _, out _)).Message);
    }

    [Fact]
    public void The_flat_list_has_records_of_74_bytes()
    {
        var bytes = new byte[4 + 74];
        bytes[0] = 1;
        bytes[4 + 4] = 12;
        bytes[4 + 72] = 5;
        bytes[4 + 73] = 200;
        Assert.True(Assert.Single(MapWorldTool.ReadMapFromBytes(bytes)) is { assetId: 12, maxLodLevel: 5, isBlock: true });
    }

    [Fact]
    public void The_bitmap_has_one_byte_for_each_grid()
    {
        var bytes = new byte[1_440_000];
        bytes[1200] = 51;
        Assert.Equal(MapUtils.BlockGridPosToBlockIndex(0, 1), Array.IndexOf(MapUtils.ReadMapBytes(bytes)!, true));
        Assert.Null(MapUtils.ReadMapBytes(bytes[1..]));
        Assert.Contains("Map block file is wrong!", Assert.Single(_world.Errors));
    }

    [Theory]
    [InlineData(0, "-x-")]
    [InlineData(1, "--x")]
    [InlineData(2, "---")]
    public void A_mountain_shows_the_model_of_the_level(int level, string shown)
    {
        var mountain = new SceneObject().AddComponent<MapWorld3DComponent>();
        mountain.minLod = 1;
        mountain.maxLod = 3;
        mountain.lods = [new(), new(), new()];
        mountain.OnUpdateCameraDistance(1, level, 0);
        Assert.Equal(shown, string.Concat(mountain.lods.Select(model => model!.ActiveSelf ? 'x' : '-')));
    }

    [Fact]
    public void Surroundings_that_were_hidden_catch_up_with_the_scale()
    {
        var model = new SceneObject().AddComponent<MapScalableObject>();
        var hut = new SceneObject().Transform;
        model.centerModel = model.Transform;
        model.aroundContainer = new SceneObject();
        model.aroundModels = [hut];
        model.UpdateState(3, false);
        Assert.Equal((3, 1, false), (model.centerModel.LocalScale.X, hut.LocalScale.X, model.aroundContainer.ActiveSelf));
        model.UpdateState(3, true);
        Assert.Equal((3, true), (hut.LocalScale.X, model.aroundContainer.ActiveSelf));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the tree goes to its pool with the walker still on it
    public void A_tree_gives_way_to_a_walker_and_comes_back(bool pooled)
    {
        var tree = new SceneObject().AddComponent<SpriteRenderer>();
        tree.AddComponent<FlatCollider>().AddComponent<Map2DCollider>();
        var walker = new SceneObject().AddComponent<FlatCollider>();
        walker.IsTrigger = true;
        _world.Step(2);
        Assert.Equal(0, tree.Color.A);
        if (pooled) tree.SceneObject.SetActive(false);
        else walker.Transform.Position = new Vector3(5, 0, 0);
        _world.Step(2);
        Assert.Equal(1, tree.Color.A);
    }

    private byte[] Written()
    {
        int nextGroup = 40;
        int records = MapWorldTool.WriteMapToFile(
        [
            new() { isBlock = true, assetId = 9, bounds = new Bounds(Vector3.One, new Vector3(4, 6, 8)) },
            new() { pos = new Vector3(1, 0, 0) },
            new() { pos = new Vector3(0.9f, 0.9f, 0) },
            new() { pos = new Vector3(0, 30, 0), maxLodLevel = 5 },
        ], 7, ref nextGroup, _folder);
        Assert.Equal((3, 42), (records, nextGroup));
        return File.ReadAllBytes(Path.Combine(_folder, MapWorldTool.ResourceEditorMapFolder, "Map_7.bytes"));
    }
}
