/*
 * Builds reusing grids, table views and sets of clock labels below one shared root, and turns each
 * into an action that plays 80 frames. Run compares these actions by time and by allocated bytes:
 * many rows against few, script against native, number labels against formatted text. The script
 * assembly has to be loaded before its factory can be created, and Build has to run before any
 * list is made, since it sets the root and the row template that they use. Alone wraps each action
 * so that only its own list is active while it plays.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

/// <summary>Measures whole frames of a scrolling list, and of labels with running numbers.</summary>
public sealed class Lists : Bench
{
    private const int Few = 100, Many = 10_000, RowHeight = 100, Frames = 80, Clocks = 50;
    private const float Frame = 1 / 60f, WayInAFrame = 70;

    /// <summary>
    /// The texts are made once and shared, so that showing a row creates no string that would count
    /// as garbage of the list.
    /// </summary>
    private static readonly string[] _texts = [.. Enumerable.Range(0, Many).Select(static number => $"Row {number:00000}")];

    private Transform _root = null!;
    private SceneObject _template = null!;

    public override string About => "flinging 10,000 rows against 100, rows in script against native ones, and the number label";

    public override void Run()
    {
        // The benchmark's own assembly is loaded into the script domain, so the same
        // TextRowFactory source runs once as script and once natively, and the ratio shows only
        // the cost of running it as script.
        using (var assembly = File.OpenRead(typeof(TextRow).Assembly.Location)) HotFixFacade.Instance.appdomain.LoadAssembly(assembly);
        HotFixBinding.instance.Init();
        var scripted =
            (IItemRendererFactory)HotFixFacade.Instance.appdomain.LoadedTypes[nameof(TextRowFactory)].CreateInstance().NativeInstance!;
        var native = new TextRowFactory();
        Build();

        // These three are kept because they serve in several figures below; their counterparts are
        // built where they are compared.
        Action grid = Grid(Many, native), table = TableView(Many), numbers = NumberLabels();
        // Warms up until the runtime has optimized the code.
        for (long end = Environment.TickCount64 + 2000; Environment.TickCount64 < end;) (grid + table + numbers)();
        AtMost("reusing grid, 10,000 rows to 100", Ratio(grid, Grid(Few, native), 41), 1.3);
        AtMost("bytes of its frame", Bytes(grid) / Frames, 0, " B");
        AtMost("table view, 10,000 rows to 100", Ratio(table, TableView(Few), 41), 1.3);
        AtMost("bytes of its frame", Bytes(table) / Frames, 0, " B");
        // Mixed heights are only printed, without a limit, so they cannot fail the benchmark.
        Tell("mixed heights in the grid, 10,000 rows to 100",
            Ratio(Grid(Many, native, isMixed: true), Grid(Few, native, isMixed: true), 41));
        Tell("mixed heights in the table view, the same", Ratio(TableView(Many, isMixed: true), TableView(Few, isMixed: true), 41));
        AtMost("rows in script to native rows", Ratio(Grid(Many, scripted), grid, 41), 2);
        AtMost("number label to a label of formatted text", Ratio(numbers, Labels(), 41), 0.8);
        AtMost("bytes of a frame with 50 of them", Bytes(numbers) / Frames, 0, " B");
        // The script domain and the game loop are shared static state, so both are reset once the
        // last figure is taken.
        HotFixFacade.ResetStatic();
        GameLoop.Reset();
    }

    /// <summary>
    /// Heights repeat as 70, 100 and 130, which average RowHeight. Mixed lists are therefore about
    /// as long as even ones, and Fling's offset fits both.
    /// </summary>
    private static float HeightOf(int index) => RowHeight - 30 + index % 3 * 30;

    private static SceneObject Add(Transform parent) => WidgetMath.AddChild(parent.SceneObject);

    /// <summary>Returns an action that scrolls back and forth around the middle of the rows.</summary>
    private static Action Fling(ScrollView view, int count)
    {
        // Fling runs before Alone hides the list, so this frame still finds it active and can set
        // up its first rows before the view moves.
        GameLoop.Step(Frame);
        // Starts 25 rows before the middle: at 497,500 for 10,000 rows and at 2,500 for 100. With
        // fewer than 50 rows the offset would be negative.
        view.MoveRelative(new Vector3(0, (count / 2 - 25) * RowHeight, 0));
        return () =>
        {
            for (int i = 0; i < Frames; i++)
            {
                // Forty frames forward cover 2,800 units, or 28 rows, and forty back return to the
                // start. Each turn thus scrolls over the same rows, away from both ends even with
                // 100 rows.
                view.MoveRelative(new Vector3(0, i < Frames / 2 ? WayInAFrame : -WayInAFrame, 0));
                view.RestrictWithinBounds(false);
                GameLoop.Step(Frame);
            }
        };
    }

    private void Tell(string figure, double value) =>
        Console.WriteLine(FormattableString.Invariant($"{Name + ": " + figure,-52} {value,12:0.###}"));

    private void Build()
    {
        GameLoop.Reset();
        _root = new SceneObject("root").AddComponent<WidgetRoot>().Transform;
        _template = Add(_root);
        var face = _template.AddComponent<TextureWidget>();
        (face.mainTexture, face.pivot) = (new Texture2D(64, 64), WidgetPivot.TopLeft);
        face.SetDimensions(800, RowHeight);
        _template.AddComponent<ViewListItem>();
        var label = Add(_template.Transform).AddComponent<Label>();
        label.depth = 1;
        label.fontSize = 32;
        label.overflowMethod = LabelOverflow.Grow;
        // The template is a child of the root like the lists, so it must be hidden; Alone later
        // keeps it so, since it is not the object shown.
        _template.SetActive(false);
    }

    private ScrollView View(Transform parent)
    {
        var view = Add(parent).AddComponent<ScrollView>();
        view.movement = ScrollMovement.Vertical;
        view.panel.ClipMode = PanelClipping.FadedEdges;
        // The view is 1,200 high, which is room for twelve rows of RowHeight, whatever the number
        // of rows in the list.
        view.panel.ViewArea = new(400, -600, 800, 1200);
        return view;
    }

    private Action Grid(int count, IItemRendererFactory factory, bool isMixed = false)
    {
        var view = View(_root);
        var list = Add(view.Transform).AddComponent<ReuseGridListComponent>();
        list.scrollView = view;
        list.itemTemplate = _template;
        list.itemFactory = factory;
        // Copies only the first count texts, so count may not exceed Many.
        list.data = [.. _texts[..count]];
        list.arrangement = ReuseGridListComponent.Arrangement.Vertical;
        list.cellWidth = 800;
        list.cellHeight = RowHeight;
        if (isMixed) list.GetItemHeight = HeightOf;
        return Alone(view.SceneObject, Fling(view, count));
    }

    private Action TableView(int count, bool isMixed = false)
    {
        var holder = Add(_root);
        // The holder stays inactive until the panel, the row count and the row maker are set, so
        // the list is not activated half configured. Only then is it switched on and loaded.
        holder.SetActive(false);
        var list = holder.AddComponent<KListView>();
        list.dragPanel = View(holder.Transform);
        list.movement = ScrollMovement.Vertical;
        list.cellHeight = RowHeight;
        list.numOfRows = _ => count;
        if (isMixed) list.heightForRowAtIndexPath = static (_, index) => HeightOf(index);
        // Takes a row that has scrolled out if there is one and creates a new one otherwise. The
        // text must be set in both cases, since a reused row still shows its former index. Child 0
        // is the label that Build adds to the template.
        list.itemForRowAtIndexPath = (_, index) =>
        {
            var row = list.DequeueReusableItem(ViewListItem.TypeName) ?? list.CreateNewItem(_template.GetComponent<ViewListItem>()!);
            ((Component)row).Transform.GetChild(0).GetComponent<Label>()!.text = _texts[index];
            return row;
        };
        holder.SetActive(true);
        list.ReloadData();
        return Alone(holder, Fling(list.dragPanel, count));
    }

    /// <summary>
    /// Builds the text in the label's own buffer and applies it once at the end. Each part is
    /// padded to two digits, so the label reads the same as the formatted one in Labels.
    /// </summary>
    private Action NumberLabels() => Counting<UIStringBuilderNoWrapLabel>(static (label, seconds) =>
        label.SetIntNumber(seconds / 3600, 2).AppendChar(':').AppendIntNumber(seconds / 60 % 60,
            2).AppendChar(':').AppendIntNumber(seconds % 60, 2)
            .ApplyTextChange());

    /// <summary>
    /// This is the ordinary way, which creates a new string for each label in each frame.
    /// </summary>
    private Action Labels() =>
        Counting<Label>(static (label, seconds) => label.text = $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}");

    private Action Counting<T>(Action<T, int> show) where T : TextWidget, new()
    {
        var panel = Add(_root).AddComponent<Panel>();
        List<T> labels = [.. Enumerable.Range(0, Clocks).Select(_ => Add(panel.Transform).AddComponent<T>())];
        foreach (var label in labels)
        {
            label.fontSize = 32;
            label.width = 200;
            label.height = 40;
        }
        return Alone(panel.SceneObject, () =>
        {
            for (int i = 0; i < Frames; i++)
            {
                // Each label moves on by one second a frame, so no text stays the same. Label 0
                // starts at 4000, shown as 01:06:40, and label 1 at 4061, shown as 01:07:41; the
                // step of 61 makes neighbours differ in minutes and seconds.
                for (int j = 0; j < Clocks; j++) show(labels[j], 4000 + 61 * j + i);
                GameLoop.Step(Frame);
            }
        });
    }

    /// <summary>
    /// Hides all other lists while this one is measured. They are switched at the beginning of a turn, which takes the same time
    /// for each.
    /// </summary>
    private Action Alone(SceneObject shown, Action frames)
    {
        // Hidden from the start, so that a list just built adds nothing to the frames of others
        // until its own turn.
        shown.SetActive(false);
        return () =>
        {
            // If the list is still active from its last turn, nothing needs switching. Otherwise
            // all children of the root are visited, which turns this one on and the previous one
            // off.
            if (!shown.ActiveSelf)
                foreach (var child in _root.Children) child.SceneObject.SetActive(child.SceneObject == shown);
            frames();
        };
    }
}
