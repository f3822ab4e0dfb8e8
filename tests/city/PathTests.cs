using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Cinderhold.Tests.Engine;
using Game.MapCore.PathFinder;
using Xunit;

namespace Cinderhold.Tests.City;

public sealed class PathTests : IDisposable
{
    private readonly World _world = new();

    public PathTests() => Grid.Initialize(true);

    private static PathFinderManager Grid => PathFinderManager.instance;

    public void Dispose()
    {
        PathFinderProcessor.ResetStatic();
        PathFinderManager.ResetStatic();
        _world.Dispose();
    }

    [Theory]
    [InlineData(0, 0, false, "")]
    [InlineData(2, 2, false, "2,2 1,1")]
    [InlineData(4, 0, false, "4,0 3,0 2,0 1,0")]
    [InlineData(5, 0, false, "5,0 4,0 3,0 2,0 1,0")] // a blocked end is reached
    [InlineData(6, 0, false, "6,0")] // behind the wall
    [InlineData(6, 0, true, "6,0 5,0 4,0 3,0 2,0 1,0")]
    public void A_path_runs_from_its_end_back(int x, int y, bool crossWall, string expected)
    {
        Grid.AddWallBlock(2, 0, 68, 0);
        Assert.Equal(expected, Text(crossWall ? Grid.FindPathCrossWall(Cell(0, 0), Cell(x, y)) : Grid.FindPath(Cell(0, 0), Cell(x, y))));
    }

    [Fact]
    public void Paths_between_random_buildings_are_those_of_a_search_without_shortcuts()
    {
        var random = new Random(5);
        for (int i = 0; i < 25; i++) Grid.AddBuildingBlock(random.Next(16), random.Next(16), random.Next(1, 4));
        Grid.AddWallBlock(8, 3, 9, 2);
        for (int round = 0; round < 40; round++)
        {
            var (from, to) = (Cell(random.Next(34), random.Next(34)), Cell(2 * random.Next(17) + 1, random.Next(34)));
            bool crossWall = round % 2 == 0;
            Assert.Equal(Text(SlowSearch(from, to, crossWall)), Text(crossWall ? Grid.FindPathCrossWall(from, to) : Grid.FindPath(from, to)));
        }
    }

    [Theory]
    [InlineData(0, "7,5 7,6 7,7", "7,7")]
    [InlineData(1, "6,7 7,7", "7,7")]
    [InlineData(2, "5,6 5,7", "5,7")]
    [InlineData(3, "6,5 7,5", "7,5")]
    [InlineData(5, "", "")]
    public void A_wall_lies_along_a_side_and_a_gate_opens_one_cell_of_it(int direction, string wall, string gate)
    {
        Grid.AddWallBlock(3, 3, 1, direction);
        var walled = Blocked();
        Grid.AddGate(3, 3, 1, direction);
        Assert.Equal((wall, gate), (Text(walled), Text(walled.Except(Blocked()))));
    }

    [Fact]
    public void Single_walls_join_and_part()
    {
        Grid.AddOneWall(3, 3);
        Grid.AddOneWall(4, 3);
        Assert.Equal("6,6 7,6 8,6", Text(Blocked()));
        Grid.RemoveOneWall(3, 3);
        Assert.Equal("8,6", Text(Blocked()));
    }

    [Fact]
    public void Free_cells_are_found_on_the_outline_and_on_the_rays()
    {
        Grid.AddBuildingBlock(10, 10, 2);
        Assert.Equal("19,19 23,19 19,21",
            Text([Grid.GetWalkableCellNearBlock(10, 10, 2), Grid.GetHeroHallPos(10, 10, 2), Grid.GetNearestWalkableCell(Cell(21, 21))]));
        Assert.Same(Cell(21, 7), Grid.GetCellByLocalPos(Cell(21, 7).position));
        Grid.AddBuildingBlock(0, 0, 30);
        Cell(23, 23).isBlock = false;
        Assert.Null(Grid.GetWalkableCellNearBlock(10, 10, 2));
        Assert.Same(Cell(23, 23), Grid.GetRandomCellNearBlock(10, 10, 2));
        Assert.Null(Grid.GetNearestWalkableCell(Cell(21, 22)));
    }

    [Fact]
    public void A_search_that_throws_is_answered_and_the_worker_goes_on()
    {
        var answers = new List<string>();
        PathAsyncRequest Request(MapCell? from, MapCell to) => new(from, to, path => answers.Add(path == null ? "none" : Text(path)), false);
        void AwaitAnswers(int count) => Assert.True(SpinWait.SpinUntil(() =>
        {
            PathFinderProcessor.instance.Update();
            return answers.Count == count;
        }, 10_000));

        var broken = Request(Cell(0, 0), Cell(1, 1));
        PathFinderManager.ResetStatic();
        PathFinderProcessor.instance.Request(broken);
        Assert.False(PathFinderProcessor.instance.Unrequest(Request(null, new MapCell())));
        AwaitAnswers(1);
        Grid.Initialize(true);
        PathFinderProcessor.instance.Request(Request(null, Cell(1, 1)));
        PathFinderProcessor.instance.Request(Request(Cell(0, 0), Cell(1, 1)));
        AwaitAnswers(3);
        Assert.Equal(["none", "none", "1,1"], answers);
    }

    private static MapCell Cell(int x, int y) => Grid.GetCellByInnerPos(x, y)!;
    private static string Text(IEnumerable<MapCell?> cells) => string.Join(' ', cells.Select(cell => $"{cell!.x},{cell.y}"));
    private static List<MapCell> Blocked() => [.. Enumerable.Range(0, 144).Select(i => Cell(i / 12, i % 12)).Where(cell => cell.isBlock)];

    /// <summary>A simple search by the same rules, which uses sets, maps and the town's table of directions.</summary>
    private static List<MapCell> SlowSearch(MapCell from, MapCell to, bool crossWall)
    {
        static float Distance(MapCell a, MapCell b) => MathF.Sqrt((a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y));
        var (open, closed) = (new IndexedQueue<Visit>(16), new HashSet<MapCell>());
        var visits = new Dictionary<MapCell, Visit> { [from] = new(from) };
        open.Enqueue(visits[from], 0);
        while (open.Count > 0 && open.Dequeue() is var visit && visit.Cell != to)
        {
            closed.Add(visit.Cell);
            foreach (int direction in (int[])[7, 6, 5, 4, 3, 2, 1, 8])
            {
                CityConst.GetCityDir(direction, out int x, out int y);
                if (Grid.GetCellByInnerPos(visit.Cell.x + x, visit.Cell.y + y) is not { } cell || closed.Contains(cell)) continue;
                if (cell.isBlock && cell != to && !(crossWall && cell.isWall)) continue;
                float cost = visit.Cost + (Distance(visit.Cell, cell) + (crossWall && cell.isWall ? 10 : 0));
                bool isNew = visits.TryAdd(cell, new Visit(cell));
                if (!isNew && cost >= visits[cell].Cost) continue;
                (visits[cell].Cost, visits[cell].Before) = (cost, visit);
                if (isNew) open.Enqueue(visits[cell], cost + Distance(cell, to));
                else open.UpdatePriority(visits[cell], cost + Distance(cell, to));
            }
        }
        if (!visits.TryGetValue(to, out var step)) return [to];
        var path = new List<MapCell>();
        for (; step.Before != null; step = step.Before) path.Add(step.Cell);
        return path;
    }

    private sealed class Visit(MapCell cell) : QueueNode
    {
        public readonly MapCell Cell = cell;
        public Visit? Before;
        public float Cost;
    }
}
