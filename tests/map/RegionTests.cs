using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Xunit;

namespace Cinderhold.Tests.Map;

public sealed class RegionTests
{
    [Fact]
    public void Queries_agree_with_a_scan_while_elements_move_and_go()
    {
        var random = new Random(5);
        QuadRect Any(int size) => new(random.Next(-5, 100), random.Next(-5, 100), random.Next(1, size), random.Next(1, size));
        var tree = new QuadTree(0, 0, 100, 100);
        var held = Enumerable.Range(0, 300).Select(_ => Any(12)).ToDictionary(at => tree.Insert(at.x, at.y, at.width, at.height, null));
        for (int round = 0; round < 200; round++)
        {
            var element = held.Keys.ElementAt(random.Next(held.Count));
            var to = held[element] = Any(12);
            tree.UpdateElement(element, to.x, to.y, to.width, to.height);
            if (round % 3 == 0 && held.Remove(element)) tree.Remove(element);
            var asked = Any(50);
            List<IQuadElement>? found = null;
            tree.Query(asked.x, asked.y, asked.width, asked.height, ref found);
            var expected = held.Keys.Where(one => held[one].Overlaps(asked)).ToHashSet();
            Assert.Equal(expected.Count, found!.Count);
            Assert.True(expected.SetEquals(found));
        }
    }

    [Fact]
    public void A_rectangle_keeps_the_opposite_edge() =>
        Assert.Equal("(x:4.00, y:0.00, width:6.00, height:3.50)", new QuadRect(0, 0, 10, 10) { xMin = 4, yMax = 3.5f }.ToString());

    [Fact]
    public void An_object_is_listed_in_each_cell_of_its_footprint()
    {
        var table = new CullingTable(10, 4, 4);
        table.AddObject("mill", 15, 5, 10, 1);
        Assert.Equal([1, 2], Enumerable.Range(0, 4).Where(column => table.GetDataList(new Vector2(column, 0)) != null));
        Assert.Equal(Vector2.Zero, table.GetPosition(new Vector3(-5, 99, 5)));
        Assert.Equal(-Vector2.One, table.GetPosition(new Vector3(40, 0, 5)));
        Assert.Equal([new(0, 2), new(0, 3), new(1, 2), new(1, 3)], table.GetPositionsAround(new Vector2(0, 3), 1));
        Assert.Null(table.GetPositionsAround(new Vector2(4, 0), 1));
    }
}
