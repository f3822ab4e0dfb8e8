using System;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Widgets;

public sealed class ScrollTests : IDisposable
{
    private const int ViewHeight = 400;
    private readonly Interface _interface = new();

    public void Dispose() => _interface.Dispose();

    /// <summary>Creates a list of rows of 100 units. The first row is at the top of the view.</summary>
    private ScrollView List(int rows, ScrollMovement movement = ScrollMovement.Vertical, Transform? parent = null)
    {
        var view = Interface.Add(parent ?? _interface.Panel.Transform, "list").AddComponent<ScrollView>();
        view.movement = movement;
        view.panel.ClipMode = PanelClipping.FadedEdges;
        view.panel.ViewArea = new(0, 0, ViewHeight, ViewHeight);
        view.panel.EdgeFade = Vector2.Zero;
        view.panel.depth = parent == null ? 1 : 2;
        for (int i = 0; i < rows; i++)
        {
            float along = (i + 0.5f) * 100 - ViewHeight / 2f;
            var row = movement == ScrollMovement.Vertical
                ? _interface.Touchable(0, -along, 300, 100, view.Transform)
                : _interface.Touchable(along, 0, 100, 300, view.Transform);
            row.AddComponent<DragScrollView>();
        }
        _interface.Step(2);
        return view;
    }

    private static float Scrolled(ScrollView view) => view.Transform.LocalPosition.Y;

    [Fact]
    public void Content_follows_the_finger_and_is_not_clicked()
    {
        var view = List(20);
        int steps = 0;
        view.movingHandler += _ => steps++;
        _interface.Drag(0, 0, 0, 100);
        Assert.True(view.IsDragged);
        Assert.InRange(Scrolled(view), 85, 100); // less the way that made it a drag
        Assert.Equal(-Scrolled(view), view.panel.ViewOffset.Y, 3);
        Assert.True(steps > 5);
        _interface.Up();
        Assert.DoesNotContain("click", view.Transform.GetChild(2).GetComponent<Interface.Toucher>()!.Told);
    }

    [Fact]
    public void A_fling_goes_on_and_stops_within_the_content()
    {
        var view = List(20);
        int stopped = 0;
        view.CameToRest += () => stopped++;
        _interface.Drag(0, -150, 0, 150, frames: 4);
        float let = Scrolled(view);
        _interface.Up();
        _interface.Step(5);
        Assert.True(Scrolled(view) > let + 50);
        for (int i = 0; i < 6; i++)
        {
            _interface.Drag(0, -150, 0, 150, frames: 3);
            _interface.Up();
        }
        _interface.Step(200);
        Assert.Equal(20 * 100 - ViewHeight, Scrolled(view), 1);
        Assert.True(stopped > 0);
    }

    [Fact]
    public void A_finger_that_rests_before_it_lets_go_flings_nothing()
    {
        var view = List(20);
        _interface.Drag(0, 0, 0, 200, frames: 4);
        _interface.Step(15);
        float rests = Scrolled(view);
        _interface.Up();
        _interface.Step(20);
        Assert.Equal(rests, Scrolled(view), 1);
    }

    [Fact]
    public void Pulled_over_its_edge_content_resists_and_springs_back()
    {
        var view = List(20);
        Vector3 back = default;
        view.SprangBack += way => back = way;
        _interface.Drag(0, 100, 0, -100);
        Assert.InRange(Scrolled(view), -100, -20);
        _interface.Up();
        Assert.True(back.Y > 20);
        _interface.Step(100);
        Assert.Equal(0, Scrolled(view), 1);
    }

    [Theory]
    [InlineData(-1, 160)] // down
    [InlineData(-100, 1600)]
    [InlineData(1, 0)]
    public void The_wheel_scrolls_as_far_as_there_is_content(float notches, float expected)
    {
        var view = List(20);
        _interface.Wheel(0, 0, notches);
        _interface.Step(100);
        Assert.Equal(expected, Scrolled(view), 1);
    }

    [Fact]
    public void Drag_and_wheel_go_to_the_view_that_can_follow_them()
    {
        var page = List(20);
        var strip = List(12, ScrollMovement.Horizontal, page.Transform);
        _interface.Drag(0, 0, 0, 100);
        _interface.Up();
        Assert.True(Scrolled(page) > 50 && strip.Transform.LocalPosition.X == 0);
        page.StopMoving();

        float before = Scrolled(page);
        _interface.Drag(0, 100, -100, 100);
        Assert.True(strip.Transform.LocalPosition.X < -50);
        Assert.Equal(before, Scrolled(page), 1);
        _interface.Up();
    }

    [Fact]
    public void A_masked_step_only_notes_where_the_finger_is()
    {
        var view = List(20);
        _interface.Drag(0, 0, 0, 60, frames: 3);
        float before = Scrolled(view);
        view.DragEventMasked = true;
        _interface.Down(0, 160);
        Assert.Equal(before, Scrolled(view));
        _interface.Down(0, 170);
        Assert.Equal(before + 10, Scrolled(view), 1);
    }

    [Fact]
    public void Bounds_that_were_set_hold_until_they_are_invalidated()
    {
        var view = List(2);
        view.bounds = new Bounds(new Vector3(0, -2500, 0), new Vector3(300, 5000, 0));
        view.SetDragAmount(0, 1, false);
        Assert.Equal(5000 - ViewHeight / 2, Scrolled(view), 1);
        view.InvalidateBounds();
        view.RestrictWithinBounds(true);
        Assert.True(Scrolled(view) <= 200);
    }

    [Theory]
    [InlineData(WidgetPivot.Top, 0)]
    [InlineData(WidgetPivot.Bottom, 1600)]
    public void Reset_shows_the_content_from_its_pivot(WidgetPivot pivot, float expected)
    {
        var view = List(20);
        view.StartCorner = pivot;
        view.MoveRelative(new Vector3(0, 333, 0));
        view.ResetPosition();
        Assert.Equal(expected, Scrolled(view), 1);
    }

    [Fact]
    public void A_spring_scrolls_to_a_place_and_tells_once()
    {
        var view = List(20);
        int told = 0, steps = 0;
        view.movingHandler += _ => steps++;
        SpringPanel.Begin(view.SceneObject, new Vector3(0, 500, 0), 10).onFinished = () => told++;
        _interface.Step(100);
        Assert.Equal((1, 500f, -500f), (told, Scrolled(view), view.panel.ViewOffset.Y));
        Assert.True(steps > 10);
    }

    [Fact]
    public void The_nearest_child_comes_to_rest_in_the_middle()
    {
        var view = List(20, ScrollMovement.Horizontal);
        var center = view.AddComponent<CenterOnChild>();
        string chosen = "";
        center.Centered += child => chosen = child == null ? "none" : child.Transform.SiblingIndex.ToString();
        _interface.Step();
        Assert.Equal("1", chosen);
        center.CenterOn(view.Transform.GetChild(7));
        _interface.Step(100);
        Assert.Equal("7", chosen);
        Assert.Equal(-550, view.Transform.LocalPosition.X, 1);
    }

    [Fact]
    public void A_few_children_show_a_long_row()
    {
        var view = List(0);
        var wrap = Interface.Add(view.Transform).AddComponent<WrapContent>();
        wrap.RowSize = 100;
        wrap.FirstIndex = -9999;
        wrap.LastIndex = 0;
        wrap.HidesRowsOutOfView = false;
        for (int i = 0; i < 6; i++) _interface.Widget<Widget>(0, -i * 100, 300, 100, wrap.Transform);
        var shown = new int[6];
        wrap.RowPlaced = (_, child, item) => shown[child] = item;
        _interface.Step();
        Assert.Equal([0, -1, -2, -3, -4, -5], shown);
        view.MoveRelative(new Vector3(0, 100_000, 0));
        Array.Sort(shown);
        Assert.Equal(5, shown[^1] - shown[0]);
        Assert.InRange(shown[0], -1004, -998);
    }
}
