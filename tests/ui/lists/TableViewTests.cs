using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class TableViewTests : ListStage
{
    private KListView _list = null!;
    private int _count = 10_000, _badRow = -1;

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void The_view_is_covered_by_the_right_rows_after_any_move(bool fromBottom, bool isMixed)
    {
        Load(fromBottom, isMixed ? [0, 40, 260] : null);
        var random = new Random(5);
        for (var round = 0; round < 200; round++)
        {
            var offset = Math.Max(0, _list.offsetY + (round % 10 == 0 ? random.Next(-9000, 9000) : random.Next(-150, 150)));
            _list.MoveRelative(new Vector3(0, (offset - _list.offsetY) * (fromBottom ? -1 : 1), 0));
            var rows = _list.VisibleItems;
            var start = Enumerable.Range(0, rows[0].ItemIndex).Sum(_list.HeightForRowAtIndexPath);
            Assert.InRange(offset - start, 0, 260);
            foreach (var (place, row) in rows.Index())
            {
                var height = _list.HeightForRowAtIndexPath(row.ItemIndex);
                Assert.Equal((rows[0].ItemIndex + place, fromBottom ? start + height : -start), (row.ItemIndex, row.Position.Y));
                start += height;
            }
            Assert.InRange(start - offset, 500, 760);
            Assert.Equal(rows.Count, View.GetComponentsInChildren<ViewListItem>().Count);
        }
    }

    [Fact]
    public void The_view_is_covered_by_the_right_columns_after_any_move()
    {
        Load(movement: ScrollMovement.Horizontal);
        _list.cellWidth = 90;
        _list.ReloadData();
        var random = new Random(5);
        for (var round = 0; round < 200; round++)
        {
            var offset = Math.Max(0, _list.offsetX + (round % 10 == 0 ? random.Next(-9000, 9000) : random.Next(-150, 150)));
            _list.MoveRelative(new Vector3(_list.offsetX - offset, 0, 0));
            int first = (int)offset / 90, last = (int)(offset + 399) / 90;
            Assert.Equal(Enumerable.Range(first, last - first + 1).Select(static index => (index, index * 90f)),
                _list.VisibleItems.Select(static row => (row.ItemIndex, row.Position.X)));
        }
    }

    [Fact]
    public void Fingers_focus_and_jumps_bring_their_rows()
    {
        Load();
        Ui.Drag(200, -450, 200, -50);
        Assert.InRange(_list.Index, 3, 4);
        Ui.Up();
        _list.Focus(700, 0.2f, instant: false, reloadData: false);
        Ui.Step(20);
        Assert.NotNull(_list.CellForRowAtIndexPath(702));
        _list.MoveToBottom();
        Assert.Equal(9999, _list.VisibleItems[^1].ItemIndex);
        _list.MoveToTop();
        Assert.Equal(0, _list.Index);
    }

    [Fact]
    public void Short_content_from_the_bottom_hangs_from_the_top()
    {
        _count = 2;
        Load(fromBottom: true);
        Assert.Equal([400f, 500f], _list.VisibleItems.Select(static row => row.Position.Y));
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(0, -1)]
    public void Data_may_shrink_during_a_drag_without_a_reload(int left, int start)
    {
        Load();
        _list.Focus(50, 0, instant: true, reloadData: false);
        Ui.Drag(200, -450, 200, -350);
        _count = left;
        Ui.Down(200, -300);
        Ui.Up();
        Ui.Step(100);
        Assert.Equal((left, start), (_list.NumItems, _list.Index));
        Assert.Empty(Ui.Errors);
    }

    [Fact]
    public void A_row_that_throws_is_logged_once_and_leaves_a_gap()
    {
        _badRow = 2;
        Load();
        _list.ReloadData();
        Assert.Equal([0, 1, 3, 4], _list.VisibleItems.Select(static row => row.ItemIndex));
        Assert.Equal(4, View.GetComponentsInChildren<ViewListItem>().Count);
        Assert.Single(Ui.Errors);
    }

    [Fact]
    public void A_resized_view_is_filled_from_its_new_edge()
    {
        Load();
        View.panel.ViewArea = new Vector4(200, -200, 400, 1000);
        Ui.Step();
        Assert.Equal((0f, 10), (_list.offsetY, _list.NumItems));
    }

    [Fact]
    public void Columns_snap_to_the_focus_point_after_a_drag()
    {
        Load(movement: ScrollMovement.Horizontal);
        var arrivals = 0;
        (_list.focusItem, _list.onFinished) = (true, () => arrivals++);
        Ui.Drag(350, -50, 50, -50);
        Ui.Up();
        Ui.Step(150);
        Assert.Equal((1, 1), (_list.FocusedItemIndex, arrivals));
        Assert.Equal(400, _list.offsetX, 1f);
        Assert.NotNull(_list.CellForRowAtIndexPath(1));

        _list.focusScale = 1.5f;
        _list.MoveRelative(new Vector3(200, 0, 0));
        Assert.Equal(2, _list.ScaleForItemAtIndexPath(1), 0.01f);
        Assert.Equal(1, _list.ScaleForItemAtIndexPath(7));
    }

    [Fact]
    public void Rows_that_come_into_view_join_the_edit_mode()
    {
        Load();
        _list.EnterEditMod();
        _list.MoveRelative(new Vector3(0, 2000, 0));
        Assert.All(_list.VisibleItems, static row => Assert.True(((EditedRow)row).IsEdited));
        _list.QuitEditMod();
        _list.MoveRelative(new Vector3(0, 250, 0));
        Assert.All(_list.VisibleItems, static row => Assert.False(((EditedRow)row).IsEdited));
    }

    private void Load(bool fromBottom = false, float[]? heights = null, ScrollMovement movement = ScrollMovement.Vertical)
    {
        View.movement = movement;
        if (fromBottom) View.panel.ViewArea = new Vector4(200, 250, 400, 500);
        var template = Template.AddComponent<EditedRow>();
        Template.AddComponent<DragScrollView>();
        var holder = new SceneObject(active: false);
        _list = holder.AddComponent<KListView>();
        _list.dragPanel = View;
        _list.movement = movement;
        _list.bottomData = fromBottom;
        _list.numOfRows = _ => _count;
        if (heights != null) _list.heightForRowAtIndexPath = (_, index) => heights[index % heights.Length];
        _list.itemForRowAtIndexPath = (list, index) =>
        {
            var row = list.DequeueReusableItem(ViewListItem.TypeName) ?? list.CreateNewItem(template);
            return index < _count && index != _badRow ? row : throw new InvalidOperationException($"no row {index}");
        };
        holder.SetActive(true);
        _list.ReloadData();
        Ui.Step();
    }

    public sealed class EditedRow : ViewListItem
    {
        public bool IsEdited { get; private set; }

        public override void EnterEditMod(bool needAnimation) => IsEdited = true;
        public override void QuitEditMod(bool needAnimation) => IsEdited = false;
    }
}
