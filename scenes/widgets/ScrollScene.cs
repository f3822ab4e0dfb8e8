/*
 * Builds a scroll view over a list far longer than the rows it creates, and drives it through
 * timed steps. Build makes the frame, the view and the bar, then enough rows to overfill the
 * visible height. WrapContent reuses those rows as the view scrolls and has Fill write the new
 * contents. The steps read _view when they run, so Build has to come first.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows ten thousand rows, with a dozen objects that are reused.</summary>
public sealed class ScrollScene : VisualScene
{
    private const int Items = 10_000, RowHeight = 152;

    private UiKit _kit = null!;
    private ScrollView _view = null!;

    public override string About => "a list of 10,000 rows to drag, fling and wheel";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("is dragged", () => _view.MoveRelative(new Vector3(0, 500, 0))),
        new("is flung", () => _view.GlideLeft = new Vector3(0, 9, 0), 0.4f),
        new("is wheeled", () => _view.Scroll(-6), 1),
        new("ends", () => _view.SetDragAmount(0, 1, false)),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        var frame = _kit.Sprite(_kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        frame.SetAnchor(_kit.Panel.SceneObject, 16, 16, -16, -72);
        frame.UpdateAnchors();
        var title = _kit.Sprite(frame.Transform, "title-bar", 0, 0, 620, 128, 4);
        title.SetAnchor(frame.SceneObject, 0.5f, -310, 1, -64, 0.5f, 310, 1, 64);
        UiKit.Label(title.Transform, "10 000 survivors", 0, 2, 48, 5);

        _view = _kit.List(frame.Transform, 0, 0, 960, 1600, ScrollMovement.Vertical);
        _view.panel.SetAnchor(frame.SceneObject, 36, 32, -76, -84);
        _view.panel.UpdateAnchors();
        _view.VerticalBar = AddScrollBar(frame);
        // The length of the list must be set, since only a few of its rows exist.
        _view.bounds = new Bounds(new Vector3(0, -Items * RowHeight / 2f, 0), new Vector3(900, Items * RowHeight, 0));

        // Rows are placed by their centers, so starting half a row down puts the top edge of the
        // first one at 0, where the bounds begin.
        var rows = UiKit.Add(_view.Transform, "rows", 0, -RowHeight / 2f).AddComponent<WrapContent>();
        rows.RowSize = RowHeight;
        rows.FirstIndex = 1 - Items;
        rows.LastIndex = 0;
        rows.RowPlaced = Fill;
        // The extra rows stand ready beyond the edges while others are moved. A view 1,600 high
        // gives 10.5 + 3, so i runs from 0 to 13.
        for (int i = 0; i < _view.panel.GetViewSize().Y / RowHeight + 3; i++) AddRow(rows.Transform, -i * RowHeight);
        _view.ResetPosition();
    }

    private ScrollBar AddScrollBar(Widget frame)
    {
        var trough = _kit.Sprite(frame.Transform, "progress-trough", 0, 0, 32, 100, 2);
        trough.SetAnchor(frame.SceneObject, 1, -68, 0, 40, 1, -28, 1, -92);
        var bar = trough.AddComponent<ScrollBar>();
        bar.GrowsToward = BarDirection.TopToBottom;
        bar.Fill = _kit.Sprite(trough.Transform, "progress-fill", 0, 0, 24, 100, 3);
        bar.Fill.SetAnchor(trough.SceneObject, 8, 8, -8, -8);
        UiKit.MakeTouchable(trough);
        return bar;
    }

    private void AddRow(Transform parent, float y)
    {
        var row = _kit.Sprite(parent, "input", 0, y, 920, RowHeight - 12, 0);
        UiKit.MakeTouchable(row);
        row.AddComponent<DragScrollView>();
        _kit.Sprite(row.Transform, "flame", -390, 0, 96, 96, 1);
        UiKit.Label(row.Transform, "name", -310, 22, 36, 2, WidgetPivot.Left).Name = "name";
        var about = UiKit.Label(row.Transform, "", -310, -28, 28, 2, WidgetPivot.Left);
        (about.Name, about.color) = ("about", Color.White);
        _kit.Button(row.Transform, "Hire", 350, 0, 180, 104, () => row.color = UiKit.Glow);
    }

    /// <summary>
    /// Runs when a row gets another item, so it must overwrite what the earlier item left there.
    /// The picture is found as child 0, which holds only while AddRow creates the flame first.
    /// </summary>
    private static void Fill(SceneObject row, int child, int item)
    {
        string[] trades = ["flame", "shield", "bell", "skull", "leaf", "moth"], names = ["Ash", "Bryn", "Corvin", "Dusk", "Ember", "Flint", "Gale"];
        // Item numbers fall from 0 to -9,999 down the list, so this gives 1 to 10,000, and the
        // remainders below stay valid indexes.
        int number = 1 - item;
        // Hire colors the row object and not the survivor, so the color is taken back when the row
        // is reused.
        row.GetComponent<Widget>()!.color = Color.White;
        row.Transform.GetChild(0).GetComponent<SpriteWidget>()!.spriteName = trades[number * 7 % trades.Length];
        row.Transform.Find("name")!.GetComponent<Label>()!.text = $"{names[number * 5 % names.Length]} 幸存者 {number}";
        var about = row.Transform.Find("about")!.GetComponent<Label>()!;
        about.text = $"[FFC65A]{number * 37 % 90 + 10}[-] [8FC4B8]strength, arrived on day {number / 9 + 1}[-]";
    }
}
