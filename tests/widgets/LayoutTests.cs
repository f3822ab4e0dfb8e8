using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Widgets;

public sealed class LayoutTests : IDisposable
{
    private Interface _interface = new();

    public void Dispose() => _interface.Dispose();

    [Theory]
    [InlineData(1080, 1920, true, false, 1920)]
    [InlineData(1080, 2400, true, false, 2400)]
    [InlineData(540, 1200, true, false, 2400)]
    [InlineData(1920, 1080, false, true, 1920)] // wide: the height counts
    [InlineData(1920, 1080, true, true, 1920)] // both must fit
    [InlineData(1080, 2400, true, true, 2400)]
    [InlineData(1920, 1080, false, false, 608)] // the design covers the window
    public void The_root_fits_the_design_to_the_window(int width, int height, bool fitWidth, bool fitHeight, int active)
    {
        _interface.Dispose();
        _interface = new Interface(width, height);
        (_interface.Root.ShowsWholeWidth, _interface.Root.ShowsWholeHeight) = (fitWidth, fitHeight);
        Assert.Equal(active, _interface.Root.ShownHeight);
        Assert.Equal(2f / active, _interface.Root.Transform.LocalScale.Y, 7);
    }

    [Fact]
    public void Another_pivot_leaves_the_rectangle_in_place_and_the_raw_one_moves_it()
    {
        var widget = _interface.Widget<Widget>(10, 20, 100, 60);
        widget.Transform.LocalScale = new Vector3(2, 1, 1);
        var before = widget.worldCorners.ToArray();
        widget.pivot = WidgetPivot.BottomRight;
        Assert.All(widget.worldCorners.Zip(before), pair => Assert.True(pair.First.Near(pair.Second)));
        Assert.Equal(new Vector3(110, -10, 0), widget.Transform.LocalPosition);

        widget.PivotInPlace = WidgetPivot.TopLeft;
        Assert.Equal(new Vector3(110, -10, 0), widget.Transform.LocalPosition);
        Assert.Equal(new Vector3(100, -60, 0), widget.localCorners[3]);
    }

    [Fact]
    public void Anchored_edges_follow_another_widget_in_the_same_frame_through_a_chain()
    {
        var far = _interface.Widget<Widget>(0, 0, 200, 100);
        var last = _interface.Widget<Widget>(0, 0, 10, 10);
        var middle = _interface.Widget<Widget>(0, 0, 10, 10);
        last.SetAnchor(middle.SceneObject, 10, 10, -10, -10);
        middle.SetAnchor(far.SceneObject, -20, 0, 20, 0);
        _interface.Step();
        Assert.Equal((240, 100, 220, 80), (middle.width, middle.height, last.width, last.height));

        far.Transform.LocalPosition = new Vector3(300, 0, 0);
        far.width = 400;
        _interface.Step();
        Assert.Equal((440, 300f), (middle.width, middle.Transform.LocalPosition.X));
        Assert.Equal((420, 300f), (last.width, last.Transform.LocalPosition.X));
    }

    [Fact]
    public void An_edge_without_an_anchor_stays()
    {
        var target = _interface.Widget<Widget>(0, 0, 200, 200);
        var widget = _interface.Widget<Widget>(0, 0, 100, 100);
        widget.TopEdge.Set(target.Transform, 1, -10);
        widget.ResetAndUpdateAnchors();
        Assert.Equal((140, 20f), (widget.height, widget.Transform.LocalPosition.Y));
        Assert.Equal(-50, widget.localCorners[0].Y + widget.Transform.LocalPosition.Y);
    }

    [Fact]
    public void Anchored_to_the_screen_a_widget_grows_with_the_window()
    {
        var widget = _interface.Widget<Widget>(0, 0, 10, 10);
        widget.FollowsAnchors = AnchorUpdate.WhenActivated;
        widget.SetAnchor(_interface.Panel.SceneObject, 16, 16, -16, -16);
        _interface.Step();
        Assert.Equal((1048, 1888), (widget.width, widget.height));
        Screen.SetSize(1080, 2400);
        _interface.Step();
        Assert.Equal((1048, 2368), (widget.width, widget.height));
    }

    [Fact]
    public void A_locked_side_keeps_the_picture_in_proportion()
    {
        var icon = _interface.Widget<Widget>(0, 0, 60, 120);
        icon.keepAspectRatio = AspectRatioLock.HeightLeads;
        icon.height = 100;
        Assert.Equal((50, 100), (icon.width, icon.height));
        icon.width = 300;
        Assert.Equal((50, 100), (icon.width, icon.height));
    }

    [Fact]
    public void Opacity_comes_from_all_above()
    {
        var outer = _interface.Widget<Widget>(0, 0, 10, 10);
        var inner = _interface.Widget<TextureWidget>(0, 0, 10, 10, outer.Transform);
        inner.mainTexture = Texture2D.White;
        _interface.Panel.alpha = 0.5f;
        outer.alpha = 0.5f;
        _interface.Step();
        Assert.Equal(0.25f, inner.ShownAlpha);
        Assert.Equal(64, inner.Quads.Colors[0].A);
        _interface.Panel.alpha = 1;
        _interface.Step();
        Assert.Equal(128, inner.Quads.Colors[0].A);
    }

    [Theory]
    [InlineData(GridArrangement.Horizontal, WidgetPivot.TopLeft, "0,0 100,0 200,0 0,-50 100,-50")]
    [InlineData(GridArrangement.Vertical, WidgetPivot.TopLeft, "0,0 0,-50 0,-100 100,0 100,-50")]
    [InlineData(GridArrangement.Horizontal, WidgetPivot.Center, "-100,25 0,25 100,25 -100,-25 0,-25")]
    public void A_grid_fills_cells_of_one_size(GridArrangement arrangement, WidgetPivot pivot, string places)
    {
        var grid = Interface.Add(_interface.Panel.Transform).AddComponent<Grid>();
        grid.arrangement = arrangement;
        grid.pivot = pivot;
        grid.CellsInLine = 3;
        grid.cellWidth = 100;
        grid.cellHeight = 50;
        for (int i = 0; i < 5; i++) Interface.Add(grid.Transform);
        Interface.Add(grid.Transform).SetActive(false);
        grid.Reposition();
        Assert.Equal(places, string.Join(' ', grid.GetChildList().Select(child => $"{child.LocalPosition.X},{child.LocalPosition.Y}")));
    }

    [Fact]
    public void A_table_makes_rows_and_columns_as_large_as_what_stands_in_them()
    {
        var table = Interface.Add(_interface.Panel.Transform).AddComponent<Table>();
        (table.ColumnCount, table.padding) = (2, new Vector2(5, 10));
        int told = 0;
        table.onReposition += () => told++;
        foreach (var (width, height) in new[] { (100, 20), (30, 40), (60, 60) }) _interface.Widget<Widget>(0, 0, width, height, table.Transform);
        table.repositionNow = true;
        _interface.Step();
        // The positions are the middles of the children. The columns are 100 and 30 wide, the rows 40 and 60 high.
        Assert.Equal(["55,-20", "130,-30", "35,-100"], table.GetChildList().Select(child => $"{child.LocalPosition.X},{child.LocalPosition.Y}"));
        Assert.Equal(1, told);
        _interface.Step();
        Assert.Equal(1, told);
    }
}
