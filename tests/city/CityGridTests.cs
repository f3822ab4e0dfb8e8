using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.City;

public class CityGridTests
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 2, 0)]
    [InlineData(10, 2, 1)]
    [InlineData(9, 10, 8)]
    [InlineData(65, 65, 63)]
    public void A_tile_lies_in_its_area(int x, int y, int area) => Assert.Equal(area, CityUtils.GetUnlockIntIdByCoordinate(x, y));

    [Theory]
    [InlineData(CityDirection.RIGHT, 7, -1)]
    [InlineData(CityDirection.TOP, 56, -1)]
    [InlineData(CityDirection.TOP_RIGHT, 0, 9)]
    [InlineData(CityDirection.BOTTOM_LEFT, 8, -1)]
    [InlineData(CityDirection.BOTTOM_RIGHT, 3, -1)]
    [InlineData(CityDirection.TOP_LEFT, 9, 16)]
    [InlineData(CityDirection.NONE, 9, -1)]
    [InlineData(CityDirection.BOTTOM, 64, -1)]
    public void Areas_have_no_neighbors_beyond_the_edge(int direction, int area, int expected) =>
        Assert.Equal(expected, CityUtils.GetCityUnlockAreaNeighbour(direction, area));

    [Fact]
    public void The_middle_of_every_tile_leads_back_to_it()
    {
        for (int index = 0; index < 68 * 68; index++)
        {
            CityUtils.IndexToCityGridPos(index, out int x, out int y);
            var local = CityUtils.CityGridPosToLocalPos(x + 0.5f, y + 0.5f, 0);
            CityUtils.WorldPostoCityGridPos(
                CityUtils.CityFloatGridPosToWorldPos(local.X, local.Y, 3, 7), 3, 7, out int backX, out int backY);
            Assert.Equal(index, CityUtils.CityGridPosToIndex(backX, backY));
        }
    }

    [Fact]
    public void The_diamond_is_centered_on_its_grid_and_x_runs_against_the_world()
    {
        Assert.True(CityUtils.CityGridPosToWorldPos(34, 34, 3, 7).Near(MapUtils.GlobalGridPosToWorldPos(3, 7)));
        var step = CityUtils.CityGridPosToWorldPos(1, 0, 0, 0) - CityUtils.GetCityPivotPos(0, 0);
        Assert.True(step.Near(new Vector3(-0.0070711f, 0.0070711f, 0)));
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(-90, 0)]
    [InlineData(180, 6)]
    [InlineData(-720, 2)]
    public void An_angle_has_one_of_eight_directions(float angle, int state) => Assert.Equal(state, Anim2DUtil.GetStateIndex(angle));

    [Fact]
    public void A_search_over_tiles_goes_around_a_building_until_the_tiles_are_reset()
    {
        var tiles = Enumerable.Range(0, 25).Select(i => new CityTileNode(i % 5, i / 5, default)).ToList();
        object house = new();
        foreach (var tile in tiles.Where(tile => tile is { X: >= 1 and <= 3, Y: 2 })) tile.SetAttachedBuilding(house);
        Assert.Equal(8, Steps());
        foreach (var tile in tiles) tile.Reset();
        Assert.Equal(4, Steps());

        // Searches from (2, 0) to (2, 4), and counts the steps back.
        int Steps()
        {
            var open = new IndexedQueue<CityTileNode>(tiles.Count);
            open.Enqueue(tiles[2], 0);
            while (open.Dequeue() is var at && at is not { X: 2, Y: 4 })
                foreach (var next in tiles.Where(tile => CityUtils.ManhattanDistance(tile.X, tile.Y, at.X, at.Y) == 1))
                {
                    if (!next.isAvailable || next.Parent != null || next == tiles[2]) continue;
                    next.SetParent(at);
                    next.SetGCost(at.GCost + 1);
                    next.SetHCost(4 - next.Y);
                    open.Enqueue(next, next.FCost);
                }
            int steps = 0;
            for (var tile = tiles[22]; tile.Parent != null; tile = tile.Parent) steps++;
            return steps;
        }
    }
}
