/*
 * Checks the static helpers of the interface: counting a held press, reading and building texts,
 * turning screen points into design units, moving parents, depths, toggles and scroll views, and
 * adding children, along with the click limiter and the check box. The pure helpers are called
 * with plain values. The others act on widgets placed in _ui, whose root is handed to the static
 * UIContainer first and taken back in Dispose.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class UiHelperTests : IDisposable
{
    private readonly Interface _ui = new();

    public UiHelperTests() => UIContainer.uiRoot = _ui.Root;

    public void Dispose()
    {
        UIContainer.ResetStatic();
        Assert.Empty(_ui.Errors);
        _ui.Dispose();
    }

    /// <summary>
    /// A press counts 1 at once, and the second count falls between 0.475 and 0.476 seconds. Long
    /// holds pay most: by 5 seconds there are 15, while the ten seconds from 10 to 20 alone bring
    /// 10000.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.475, 1)]
    [InlineData(0.476, 2)]
    [InlineData(1, 3)]
    [InlineData(2, 5)]
    [InlineData(5, 15)]
    [InlineData(10, 641)]
    [InlineData(20, 10641)]
    public void A_held_press_counts_ever_faster(double seconds, int count) => Assert.Equal(count, UiUtils.GetPressCount(seconds));

    /// <summary>
    /// A link needs its closing tag to count; a text without one gives null, as does no text at
    /// all.
    /// </summary>
    [Theory]
    [InlineData("[url=a]one[/url] and [url=b]two[/url]", "b")]
    [InlineData("[url=a]one", null)]
    [InlineData("[url=a", null)]
    [InlineData("no link", null)]
    [InlineData(null, null)]
    public void The_last_link_of_a_text_is_found(string? text, string? url) => Assert.Equal(url, UiUtils.GetUrlFromText(text));

    [Fact]
    public void Texts_are_put_together()
    {
        // 90061 seconds are a day, an hour, a minute and a second, and the day is dropped.
        Assert.Equal(("01:01:01", "00:00:59"), (UITools.SecondsToHMS(90061), UITools.SecondsToHMS(59.4f)));
        Assert.Equal("[K-12][ABC]Ann", UiUtils.GetUserNameWithAllianceTagWithK("Ann", "ABC", 12));
        Assert.Equal("Ann", UiUtils.GetUserNameWithAllianceTag("Ann", ""));
        Assert.Equal("# 3 X 100  Y 200", UIUtil.GetSpaceCoordinateString(3, 100, 200));
        Assert.Equal("X:1   Y:2", UIUtil.GetCoordinateString(new Vector2Int(1, 2)));
        // Asks for the same instance, not just equal text: 30 comes from ready strings, while 31
        // and -1 are compared by value.
        Assert.Same(UiUtils.ConstNumber(30), UiUtils.ConstNumber(30));
        Assert.Equal(("31", "-1"), (UiUtils.ConstNumber(31), UiUtils.ConstNumber(-1)));
        // Halves go to the even neighbour: 2.5 to 2 and -3.5 to -4.
        Assert.Equal(new Vector2(2, -4), UITools.roundVec2(new Vector2(2.5f, -3.5f)));
    }

    /// <summary>
    /// The design is 1080 by 1920 and sits in the middle. At a height of 2400 there are 480 left
    /// over, so the lower edge lies 240 below it. At 1920 by 1080 a pixel is 1920 / 1080 design
    /// units, and the middle, 960, lands on 540.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 540, 960, 540, 960)]
    [InlineData(1080, 2400, 0, 0, 0, -240)] // taller than the design
    [InlineData(1920, 1080, 960, 0, 540, 0)] // wider
    public void A_point_of_the_screen_is_found_in_the_design(int width, int height, float x, float y, float designX, float designY)
    {
        Screen.SetSize(width, height);
        var found = UIUtil.ScreenPositionToLocalUi(new Vector3(x, y, 0));
        Assert.Equal((designX, designY), (MathF.Round(found.X, 2), MathF.Round(found.Y, 2)));
    }

    [Fact]
    public void A_parent_moves_without_its_children()
    {
        var parent = Interface.Add(_ui.Panel.Transform, "parent").Transform;
        var children = new[] { Interface.Add(parent, "a", 5), Interface.Add(parent, "b", 9) };
        // The world place is kept for comparison, since the local one has to change to make up for
        // the parent's move.
        var before = children[1].Transform.Position;
        UIUtil.MoveParentTo(parent, new Vector3(1, 2, 0));
        Assert.True(before.Near(children[1].Transform.Position));
        Assert.Equal(["a", "b"], parent.Children.Select(child => child.Name));
        Assert.True(new Vector3(1, 2, 0).Near(parent.Position));
    }

    /// <summary>
    /// Without recursion nothing changes, not even the widget that is passed in.
    /// </summary>
    [Theory]
    [InlineData(true, 15, 15)]
    [InlineData(false, 10, 10)]
    public void Depth_grows_for_all_or_for_none(bool recursively, int depth, int below)
    {
        var outer = _ui.Widget<Widget>(0, 0, 10, 10, depth: 10);
        var inner = _ui.Widget<Widget>(0, 0, 10, 10, outer.Transform, 10);
        UIUtil.IncreaseDepth(outer, 5, recursively);
        Assert.Equal((depth, below), (outer.depth, inner.depth));
    }

    [Fact]
    public void Forcing_a_toggle_always_tells()
    {
        var toggle = Interface.Add(_ui.Panel.Transform).AddComponent<Toggle>();
        _ui.Step();
        int told = 0;
        // Adds 1 while Toggle.current is this toggle and 100 otherwise, so a sum of 2 proves two
        // calls that both saw it, the second with the value unchanged.
        toggle.onChange.Add(new EventDelegate(() => told += Toggle.current == toggle ? 1 : 100));
        UIUtil.ForceToggle(toggle, true);
        UIUtil.ForceToggle(toggle, true);
        Assert.Equal((2, null), (told, Toggle.current));
    }

    [Theory]
    // Left and right are the other way round than top and bottom.
    [InlineData(ScrollMovement.Horizontal, WidgetPivot.Left, 150)]
    [InlineData(ScrollMovement.Horizontal, WidgetPivot.Right, -150)]
    [InlineData(ScrollMovement.Vertical, WidgetPivot.Top, 150)]
    [InlineData(ScrollMovement.Vertical, WidgetPivot.Bottom, -150)]
    public void A_part_of_a_list_is_brought_to_one_side(ScrollMovement movement, WidgetPivot pivot, float place)
    {
        var view = Interface.Add(_ui.Panel.Transform, "view").AddComponent<ScrollView>();
        view.movement = movement;
        view.panel.ClipMode = PanelClipping.FadedEdges;
        // The view reaches 200 from its middle and a row measures 100, so a row flush with an edge
        // has its middle at 150.
        view.panel.ViewArea = new Vector4(0, 0, 400, 400);
        view.panel.EdgeFade = Vector2.Zero;
        bool across = movement == ScrollMovement.Horizontal;
        Widget target = null!;
        // Rows from -1000 to 1000 leave enough content on both sides to bring the one at 300 to
        // either edge.
        for (int i = -10; i <= 10; i++)
        {
            var row = _ui.Widget<Widget>(across ? i * 100 : 0, across ? 0 : i * 100, 100, 100, view.Transform);
            if (i == 3) target = row;
        }
        _ui.Step();
        UIUtil.SpringInView(view, target.Transform, pivot, true, null, false);
        var seen = view.Transform.LocalPosition + target.Transform.LocalPosition;
        Assert.Equal(place, across ? seen.X : seen.Y, 1);
    }

    [Fact]
    public void A_click_is_taken_once_in_a_quarter_of_a_second()
    {
        var widget = _ui.Widget<TextureWidget>(0, 0, 100, 100);
        var button = widget.AddComponent<UIButtonClick>();
        int clicks = 0;
        button.onClick.Add(new EventDelegate(() => clicks++));
        _ui.Tap(0, 0);
        // After 8 frames the second tap still falls within the quarter of a second and is dropped;
        // 12 more bring the third past it.
        _ui.Step(8);
        _ui.Tap(0, 0);
        Assert.Equal(1, clicks);
        _ui.Step(12);
        _ui.Tap(0, 0);
        Assert.Equal(2, clicks);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_check_box_begins_as_its_mark_is(bool shown)
    {
        var mark = _ui.Widget<SpriteWidget>(0, 0, 10, 10);
        mark.SceneObject.SetActive(shown);
        var holder = Interface.Add(_ui.Panel.Transform);
        // The box takes its first state from the mark, so it must not wake before fg is set.
        holder.SetActive(false);
        var box = holder.AddComponent<CheckBox>();
        box.fg = mark;
        holder.SetActive(true);
        Assert.Equal(shown, box.selected);
        box.selected = !shown;
        Assert.Equal(!shown, mark.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Children_are_added_as_copies_or_as_they_are()
    {
        var template = new SceneObject("row", active: false);
        var copy = UITools.AddChild(_ui.Panel.Transform, template, true)!;
        Assert.Equal((true, _ui.Panel.SceneObject.Layer, Vector3.One), (copy.ActiveSelf, copy.Layer, copy.Transform.LocalScale));
        // With false the template itself is hung below the panel, which gives the path read at the
        // end. A texture cannot be hung there, so it gives null.
        Assert.Same(template, UITools.AddChild(_ui.Panel.Transform, template, false));
        Assert.Null(UITools.AddChild(_ui.Panel.Transform, Texture2D.White, false));
        Assert.Equal("UIRoot\\Screen\\row", UITools.GetHierarchy(template));
    }
}
