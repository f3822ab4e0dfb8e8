using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class PagingTests : ListStage
{
    [Theory]
    [InlineData(0, 90, 1)]
    [InlineData(0, 40, 0)] // too short
    [InlineData(1, -90, 0)]
    [InlineData(9, 90, 9)] // the last page
    public void A_drag_turns_one_page_also_after_the_list_was_disposed_of(int from, float way, int expected)
    {
        var list = ReusingList(10);
        var pager = list.AddComponent<EasyPageForReuseGridList>();
        pager._scrollView = View;
        pager._listComp = list;
        pager._turnPageThreshold = 50;
        View.StopsAtEnds = false;
        list.draggableArea = Ui.Touchable(-200, 0, 400, 800).GetComponent<Widget>();
        Ui.Step();
        list.Dispose();
        list.data = Items(10);
        pager.PageTo(from, false);
        var arrivals = 0;
        pager.onPageChangedEnd = () => arrivals++;
        Ui.Step();
        Ui.Drag(-200, 0, -200, way);
        Ui.Up();
        Ui.Step(100);
        Assert.Equal((expected, expected * 100f, expected == from ? 0 : 1), (pager.CurrentPage, MathF.Round(Scrolled), arrivals));
    }

    [Fact]
    public void The_wheel_turns_pages()
    {
        var pager = Pager(isReusing: false);
        Ui.Wheel(200, -250, -1);
        Ui.Step(100);
        Assert.Equal((1, 100f), (pager.CurrentPage, Scrolled));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_during_a_turn_does_not_leave_the_view_between_two_pages(bool isReusing)
    {
        var pager = Pager(isReusing);
        pager.PageTo(3, true);
        Ui.Step(3);
        Ui.Tap(200, -250);
        Ui.Step(100);
        Assert.Equal(300, Scrolled, 0.5f);
    }

    [Fact]
    public void A_pager_that_also_moves_its_list_tells_of_its_arrival()
    {
        var pager = (EasyPageForReuseGridList)Pager(isReusing: true);
        var arrivals = 0;
        (pager._noticeListComponent, pager.onPageChangedEnd) = (true, () => arrivals++);
        View.panel.ViewArea = new Vector4(200, -50, 400, 100);
        pager.PageTo(3, true);
        Ui.Step(200);
        Assert.Equal((300, 1), (MathF.Round(Scrolled), arrivals));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_forwarder_turns_the_page_of_the_pager_above_it(bool isReusing)
    {
        var area = Ui.Touchable(-400, 0, 10, 10);
        Component owner = isReusing ? Pager(isReusing) : PageView(area.SceneObject);
        var handle = Ui.Touchable(0, 0, 200, 800, owner.Transform);
        handle.Transform.Position = Ui.Panel.Transform.TransformPoint(new Vector3(isReusing ? 200 : -200, -250, 0));
        handle.GetComponent<Widget>()!.depth = 9;
        if (owner is EasyPageForReuseGridList pager) pager._listComp!.draggableArea = area.GetComponent<Widget>();
        _ = isReusing ? handle.AddComponent<UIDragReuseGridListComponent>() : (Component)handle.AddComponent<UIDragPageView>();
        Ui.Step();
        Ui.Drag(isReusing ? 200 : -200, -300, isReusing ? 200 : -200, -180);
        Ui.Up();
        Ui.Step(100);
        Assert.Contains("drag", handle.Told);
        Assert.Equal(100, Scrolled, 0.5f);
        Assert.Empty(Ui.Errors);
    }

    [Theory]
    [InlineData(120, 1)]
    [InlineData(40, 0)]
    public void A_page_view_on_its_own_area_turns_once_or_springs_back(float way, int expected)
    {
        var area = Ui.Touchable(-200, 0, 400, 800).SceneObject;
        var pager = PageView(area);
        Ui.Drag(-200, 0, -200, way);
        Ui.Up();
        Ui.Step(100);
        Assert.Equal(expected * 100f, Scrolled, 0.5f);
        pager.PageTo(3, false);
        Assert.Equal((300f, -300f), (MathF.Round(Scrolled), MathF.Round(View.panel.ViewOffset.Y)));
        Assert.Empty(Ui.Errors);
    }

    [Fact]
    public void A_page_that_has_no_row_yet_is_shown_after_the_next_build()
    {
        var pager = PageView(Interface.Add(Ui.Panel.Transform));
        pager.PageTo(12, true);
        pager.listComponent!.data = Items(20);
        Ui.Step(150);
        Assert.Equal(1200, Scrolled, 0.5f);
    }

    [Theory]
    [InlineData(UICircle.Arrangement.Reverse, UICircle.StartPosition.Right, false, 200, 0, 0, 200)]
    [InlineData(UICircle.Arrangement.Forward, UICircle.StartPosition.Top, false, 0, 200, 200, 0)]
    [InlineData(UICircle.Arrangement.Reverse, UICircle.StartPosition.Right, true, 141, 141, -141, 141)]
    public void A_circle_spreads_its_children(
        UICircle.Arrangement arrangement, UICircle.StartPosition start, bool isShifted, int x0, int y0, int x1, int y1)
    {
        var circle = Interface.Add(Ui.Panel.Transform).AddComponent<UICircle>();
        circle.arrangement = arrangement;
        circle.startPosition = start;
        circle.startPosCorrection = isShifted;
        var children = Enumerable.Range(0, 4).Select(_ => Interface.Add(circle.Transform).Transform).ToList();
        circle.Reposition();
        Assert.Equal([new(x0, y0, 0), new(x1, y1, 0)], children.Take(2).Select(static child => Vector3.Round(child.LocalPosition)));
    }

    [Theory]
    [InlineData(UITableTranspose.HorizontalDirection.Right, 110)]
    [InlineData(UITableTranspose.HorizontalDirection.Left, -110)]
    public void A_transposed_table_fills_its_columns_first(UITableTranspose.HorizontalDirection side, float across)
    {
        var table = Interface.Add(Ui.Panel.Transform).AddComponent<UITableTranspose>();
        table.ColumnCount = 2;
        table.horizontalDirection = side;
        table.padding = new Vector2(5, 0);
        var cells = Enumerable.Range(0, 3).Select(_ => Ui.Widget<Widget>(0, 0, 100, 40, table.Transform).Transform).ToList();
        table.Reposition();
        Assert.Equal([new(0, -40, 0), new(across, 0, 0)],
            cells[1..].Select(cell => Vector3.Round(cell.LocalPosition - cells[0].LocalPosition)));
    }

    private ListPager Pager(bool isReusing)
    {
        var list = List(isReusing, 10);
        ListPager pager = isReusing ? list.AddComponent<EasyPageForReuseGridList>() : list.AddComponent<EasyPage>();
        pager._scrollView = View;
        if (pager is EasyPageForReuseGridList reusing) reusing._listComp = (ReuseGridListComponent)list;
        if (pager is EasyPage perRow) (perRow._listComp, perRow._grid) = ((BaseListComponent)list, list.GetComponent<Grid>());
        Ui.Step(2);
        return pager;
    }

    private PageView PageView(SceneObject area)
    {
        var list = PerRowList(10);
        area.SetActive(false);
        var pager = area.AddComponent<PageView>();
        pager.scrollView = View;
        pager.listComponent = list;
        pager.grid = (Grid)list.container!;
        pager.draggableArea = area;
        pager.movementType = AreaPager.MovementType.Vertical;
        area.SetActive(true);
        Ui.Step(2);
        return pager;
    }
}
