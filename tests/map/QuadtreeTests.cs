using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using Xunit;
using ZAD.Framework.Map;
using static Cinderhold.Tests.Map.StreamedMap;

namespace Cinderhold.Tests.Map;

public sealed class QuadtreeTests : IDisposable
{
    private static readonly Rect _all = new(0, 0, 1200, 1200);

    private readonly StreamedMap _map = new();

    public void Dispose() => _map.Dispose();

    [Theory]
    [InlineData(0.1f, 13)]
    [InlineData(1200, 0)]
    [InlineData(600, 1)]
    [InlineData(0.001f, 14)] // no deeper
    public void A_node_sinks_as_deep_as_its_size_allows(float size, int depth)
    {
        var tree = _map.Plant(10, 10, size);
        Refresh();
        Assert.Equal(depth, tree.Cell!.Depth);
    }

    [Fact]
    public void Queries_agree_with_a_scan_while_nodes_move_and_hide()
    {
        var random = new Random(3);
        float Any(float limit) => random.NextSingle() * limit;
        var trees = Enumerable.Range(0, 500).Select(i =>
            _map.Plant(Any(1200), Any(1200), Any(i % 10 == 0 ? 200 : 5), (byte)(i % 5))).ToList();
        for (int round = 0; round < 20; round++)
        {
            foreach (var tree in trees.Where(_ => random.Next(5) == 0))
            {
                tree.position =
                    Vector2.Clamp(tree.position + new Vector2(Any(2) - 1, Any(2) - 1) * (round % 2 == 0 ? 1 : 300), default, _all.Size);
                (tree.visible, tree.maximumLevel) = (random.Next(4) > 0, (byte)random.Next(5));
            }
            Refresh();
            var rect = new Rect(Any(600), Any(600), Any(600), Any(600));
            int level = round % 5;
            var expected = trees.Where(tree => tree.visible && tree.maximumLevel >= level && rect.IsIntersection(tree.bounds));
            Assert.Equal(expected, Query(rect, level).Cast<Tree>().OrderBy(tree => tree._display.signature));
        }
    }

    [Fact]
    public void An_outline_surrounds_the_node_in_the_world()
    {
        List<Vector3> corners = [];
        void Keep(Vector3 from, Vector3 to, Color color) => corners.Add(from);
        var tree = _map.Plant(10, 20, 4);
        DebugLines.Drawn += Keep;
        QuadtreeNodeGizmos.Add(tree);
        QuadtreeNodeGizmos.Draw();
        QuadtreeNodeGizmos.Remove(tree);
        QuadtreeNodeGizmos.Draw();
        DebugLines.Drawn -= Keep;
        Assert.Equal([new(-8, 18, 0), new(-12, 18, 0), new(-12, 22, 0), new(-8, 22, 0)], corners);
    }

    [Theory]
    [InlineData(-5f)]
    [InlineData(float.NaN)]
    public void A_node_outside_all_roots_is_found_once_it_moves_into_one(float x)
    {
        var tree = _map.Plant(x, 5);
        Refresh();
        Assert.Empty(Query(new Rect(-100, -100, 200, 200)));
        tree.SetPosition(5, 5);
        Refresh();
        Assert.Single(Query(_all));
    }

    [Fact]
    public void A_frame_does_not_wait_for_a_pass_and_keeps_what_it_saw()
    {
        var seen = _map.Plant(5, 5);
        Look(0, 0, 10);
        _map.Settle();
        using ManualResetEventSlim inPass = new(), goOn = new();
        _map.Plant(6, 6).WhenAttached = () =>
        {
            inPass.Set();
            goOn.Wait();
        };
        Forest.Update();
        inPass.Wait();
        Look(0, 0, 11);
        _map.Tick();
        bool stillInView = Manager.IsEntityExisted(seen._display.signature, seen._display.type);
        goOn.Set();
        Assert.True(stillInView);
        _map.Settle();
        Assert.Equal((2, 0), (Trees.Count, _map.Recycled));
    }

    [Fact]
    public void A_node_that_is_hidden_just_before_it_gets_its_cell_is_taken_out()
    {
        var shy = new Shy { width = 1, height = 1, position = Vector2.One };
        Refresh();
        Assert.Null(shy.Cell);
    }

    [Fact]
    public void A_node_that_waited_when_the_map_was_cleared_can_be_added_again()
    {
        var tree = _map.Plant(5, 5);
        Manager.Clear();
        Forest.CreateRoot(Vector2.Zero);
        tree.SetPosition(6, 6);
        Refresh();
        Assert.Single(Query(_all));
    }

    [Fact]
    public void A_pass_that_outlives_a_restart_leaves_the_new_forest_alone()
    {
        using ManualResetEventSlim inPass = new(), goOn = new(), done = new();
        _ = new Slow(inPass, goOn, done) { width = 1, height = 1, position = Vector2.One };
        _map.Plant(5, 5);
        Forest.Update();
        inPass.Wait();
        QuadtreeManager.ResetStatic();
        Forest.CreateRoot(Vector2.Zero);
        goOn.Set();
        Assert.True(done.Wait(10_000));
        Refresh();
        Assert.Empty(Query(_all));
    }

    /// <summary>An element that hides itself just when the refresh thread has found it visible and looks for its root.</summary>
    private sealed class Shy : MapElement
    {
        public override Vector2 position
        {
            get
            {
                visible = false;
                return base.position;
            }
        }
    }

    private sealed class Slow(ManualResetEventSlim inPass, ManualResetEventSlim goOn, ManualResetEventSlim done) : MapElement
    {
        public override void OnAsynUpdate()
        {
            inPass.Set();
            goOn.Wait();
        }

        public override void OnAttached() => done.Set();
    }
}
