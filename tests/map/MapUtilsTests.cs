using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Map;

public sealed class MapUtilsTests : IDisposable
{
    public MapUtilsTests() => MapUtils.ResetStatic();

    public void Dispose() => MapUtils.ResetStatic();

    [Fact]
    public void The_world_is_centered_on_the_city_and_mirrored()
    {
        (MapUtils.userMapCityX, MapUtils.userMapCityY) = (1299, 2500);
        Assert.Equal(new Vector3(-1.5f, 0.5f, 0), MapUtils.GlobalGridPosToWorldPos(1300, 2500));
        Assert.Equal(new Vector3(-2, 1.5f, 0), MapUtils.GlobalGridPosToWorldPos(1300, 2500, new Vector2Int(2, 2)));
        MapUtils.WorldPosToGlobalGridPos(-1.9f, 0.1f, out int gx, out int gy);
        MapUtils.GlobalGridPosToBlockGridPos(gx, gy, out int block, out int bx, out int by);
        Assert.Equal((1300, 2500, 7, 100, 100), (gx, gy, block, bx, by));
        MapUtils.BlockGridPosToWorldPos(block, bx, by, out float x, out float y);
        Assert.Equal((-1.5f, 0.5f), (x, y));
    }

    [Theory]
    [InlineData(3599, 3599, 12_959_999)]
    [InlineData(3600, 0, -1)]
    [InlineData(0, -1, -1)]
    public void Only_grids_on_the_map_have_an_index(int x, int y, int index) =>
        Assert.Equal(index, MapUtils.GlobalGridPosToGlobalIndex(x, y));

    [Theory]
    [InlineData(1, 0, 2, 4, 2)]
    [InlineData(0, -1, 0, 0, 0)]
    [InlineData(1, 1, 3, 6, 4)]
    [InlineData(-0.866f, -0.5f, 7, 13, 7)] // a neighbor among hexagons
    [InlineData(-1, 0.2f, 6, 11, 6)]
    [InlineData(-0.2f, 1, 4, 9, 4)]
    public void A_direction_has_its_state(float x, float y, int of8, int of16, int ofHex)
    {
        var direction = new Vector2(x, y);
        Assert.Equal((of8, of16, ofHex),
            (MapUtils.GetStateIndex(direction), MapUtils.GetStateIndex16(direction), MapUtils.GetHexMoveStateIndex(direction)));
    }

    [Theory]
    [InlineData(1, 1, 2, 2, true)] // inside
    [InlineData(-1, 2, 9, 2, true)] // through
    [InlineData(-1, 1, 1, -1, true)] // over a corner
    [InlineData(5, 0, 9, 0, false)] // in line with an edge
    public void A_segment_meets_a_rectangle(float xs, float ys, float xe, float ye, bool meets) =>
        Assert.Equal(meets, MapUtils.IsRectIntersectionSeg(0, 0, 4, 4, xs, ys, xe, ye));

    [Theory]
    [InlineData(50, 1, 0)]
    [InlineData(50, 2, 8)]
    [InlineData(50, 3, 24)]
    [InlineData(0, 2, 5)] // at the edge, still without the center
    public void Rings_surround_a_grid(int x, int circle, int count)
    {
        HashSet<int>? grids = null;
        MapUtils.QueryGridsIndexAroundTarget(0, x, 50, circle, ref grids);
        Assert.Equal(count, grids!.Count);
    }

    [Fact]
    public void The_first_slope_of_the_scale_is_kept()
    {
        Assert.Equal(0.9f, MapUtils.GetMapUIScale(50, 100, 1.2f, 0.8f, 87.5f), 1e-5f);
        Assert.Equal(1.6f, MapUtils.GetMapUIScale(100, 200, 2, 1, 150), 1e-5f);
    }
}
