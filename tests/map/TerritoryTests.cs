using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Map;

public sealed class TerritoryTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose()
    {
        MapAllianceAreaUtils.ResetStatic();
        _world.Dispose();
    }

    [Theory]
    [InlineData("100 100 1", "4")]
    [InlineData("100 100 3, 104 103 3", "8")]
    [InlineData("100 100 3, 107 100 3", "4")] // they share an edge
    [InlineData("100 100 5, 100 100 2", "4")] // one inside the other
    [InlineData("100 100 2, 105 100 2, 110 100 2, 100 105 2, 110 105 2, 100 110 2, 105 110 2, 110 110 2", "4 4")] // a ring
    [InlineData("5 -20 2", "4")] // off the map
    public void Borders_are_closed(string squares, string segments)
    {
        var lines = MapBoundComponent.Calculate(Points(squares), new Vector2Int(100, 100));
        Assert.Equal(segments, string.Join(" ", lines.Select(line => line.Count)));
        Assert.All(lines, line => Assert.Equal(line[0].start, line[^1].end));
    }

    [Theory]
    [InlineData("100 100 1, 103 100 1", "2")]
    [InlineData("100 100 1, 103 103 1", "1 1")] // only their corners touch
    [InlineData("0 0 1, 9 0 1, 3 0 1, 6 0 1, 50 50 0", "4 1")] // two groups that turn out to be one
    public void Squares_that_hang_together_are_grouped(string squares, string sizes) =>
        Assert.Equal(sizes, string.Join(" ", MapBoundComponent.GetBoundPointListMap(Points(squares)).Values.Select(group => group.Count)));

    [Fact]
    public void No_territory_hangs_or_throws()
    {
        var random = new Random(11);
        for (int round = 0; round < 1500; round++)
        {
            int corner = round % 5 == 0 ? -6 : 100;
            var squares = Enumerable.Range(0, random.Next(1, 14))
                .Select(_ => $"{corner + random.Next(14)} {corner + random.Next(14)} {random.Next(4)}");
            var mesh = MapBoundComponent.CreateLineMeshWithCorner(MapBoundComponent.Calculate(Points(string.Join(", ", squares)), default));
            Assert.DoesNotContain(mesh.Vertices.ToArray(), vertex => !float.IsFinite(vertex.X + vertex.Y));
            mesh.DestroyNow();
        }
    }

    [Fact]
    public void A_square_is_four_fans_and_four_quads() =>
        Assert.Equal(60, MapBoundComponent.CreateBound(2, null, false).GetComponent<MeshFilter>()!.SharedMesh!.VertexCount);

    [Fact]
    public void A_grid_belongs_to_the_first_alliance_until_it_is_freed()
    {
        MapAllianceAreaUtils.AddAllianceArea(100, 100, 1, 7);
        MapAllianceAreaUtils.AddAllianceArea(101, 100, 1, 9);
        MapAllianceAreaUtils.AddAllianceInvalidArea(0, 0, 1, 9);
        Assert.Equal((7, 9), (MapAllianceAreaUtils.GetAllianceId(101, 100), MapAllianceAreaUtils.GetAllianceId(102, 100)));
        Assert.Equal([true, false, true],
            new[] { "", "7", "9" }.Select(mine => MapAllianceAreaUtils.IsOnOtherAllianceTerritory(mine, 101, 100)));
        Assert.Equal((true, false), (MapAllianceAreaUtils.InAllianceInvalidArea(1, 1), MapAllianceAreaUtils.InAllianceInvalidArea(-1, 0)));
        MapAllianceAreaUtils.RemoveAllianceArea(100, 100, 1);
        Assert.Equal(0, MapAllianceAreaUtils.GetAllianceId(101, 100));
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(9, 0)]
    public void The_mask_leaves_only_the_own_block_open(int block, int corners)
    {
        ClientConfig.mapBlockIndex = block;
        var mask = MapMaskUtil.CreateMapMaskMesh();
        ClientConfig.mapBlockIndex = 0;
        Assert.Equal((100, corners, corners == 0), (mask.VertexCount, MapMaskUtil.s_mapCornerList.Count, mask.Triangles[^1] != 0));
    }

    private static List<BoundPoint> Points(string squares) => [.. squares.Split(", ").Select((square, index) =>
    {
        int[] numbers = Array.ConvertAll(square.Split(' '), int.Parse);
        var point = BoundPoint.Allocate();
        point.Init(numbers[0], numbers[1], index, numbers[2]);
        return point;
    })];
}
