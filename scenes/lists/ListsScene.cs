/*
 * Fills sample lists, layouts and pagers with numbered rows and then moves them. The steps come in
 * pairs on a shared page: ShowLists, ShowLayouts and ShowPagers each turn the SampleStage to a new
 * page and fill it, and the step after each one scrolls or changes what is there. Lists that take
 * data go through Fill and draw NumberRow items, while the KListView tables ask delegates for
 * their rows. Build loads the game scripts before ShowLists creates a script type by name.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Every list, layout and pager.</summary>
public sealed class ListsScene : VisualScene
{
    private const int Many = 10_000, Batch = 12;

    private readonly MainGenericItemRendererFactory<NumberRow> _rows = new();
    private SampleStage _stage = null!;
    /// <summary>
    /// These views belong to the SampleLists page, which Turn destroys, so they are of use only
    /// until the next page is shown.
    /// </summary>
    private KListView _down = null!, _up = null!, _across = null!;
    /// <summary>
    /// Counts the numbered rows of the "down" table, without the loading row after them. It starts
    /// at 12, and LoadMore raises it to 24, then 36.
    /// </summary>
    private int _loaded;

    public override string About => "every list, layout and pager, one with rows in script; all follow wheel, drag and fling";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("lists", ShowLists),
        new("scrolled", ScrollLists, 1.5f),
        new("layouts", ShowLayouts),
        new("layouts changed", ChangeLayouts, 1.5f),
        new("pagers", ShowPagers),
        new("pages turning", TurnPages, 0.15f),
    ];

    public override void Build()
    {
        _stage = new SampleStage();
        GameScripts.Load();
    }

    public override void Close()
    {
        GameScripts.Forget();
        SampleStage.Close();
    }

    private static List<object> TallItems(int count) => [.. Enumerable.Range(0, count).Select(static number => new NumberRow.Tall(number))];

    /// <summary>
    /// Gives a list its row factory before its data, so that the factory is in place once there are
    /// items to show. The factory property sits on two separate list types, hence the two checks; a
    /// list of neither type gets only the data.
    /// </summary>
    private void Fill(string path, List<object> items)
    {
        var list = _stage.Find<SelectingListComponent>(path);
        if (list is BaseListComponent perRow) perRow.itemFactory = _rows;
        if (list is ReuseAbtractListComponent reusing) reusing.itemFactory = _rows;
        list.data = items;
    }

    private void ShowLists()
    {
        _stage.Turn("SampleLists");
        Fill("grid", SampleStage.Numbers(30));
        Fill("table", TallItems(30));
        Fill("reusing", SampleStage.Numbers(Many));
        Fill("mixed", TallItems(Many));
        // The item at an index carries that same number, so its height can be worked out from the
        // index alone: 0, 1 and 2 give 70, 105 and 140, and 3 starts again at 70.
        _stage.Find<ReuseGridListComponent>("mixed").GetItemHeight = static index => new NumberRow.Tall(index).Height;

        _up = TableView("up", "tableRow", Many);
        _across = TableView("across", "tableCell", Many);
        _down = TableView("down", "tableRow", 0);
        // Keeps the delegate that TableView installed. The replacement below calls it for ordinary
        // rows; reading the property there instead would make it call itself.
        var numbered = _down.itemForRowAtIndexPath!;
        _loaded = Batch;
        // One row more than is loaded: with 12 loaded there are 13 rows, where 0 to 11 show
        // numbers and 12 is the loading row.
        _down.numOfRows = _ => _loaded + 1;
        _down.itemForRowAtIndexPath = (list, index) => index < _loaded ? numbered(list, index) : LoadMoreRow(list);
        _down.ReloadData();

        var heads = _stage.Find<Transform>("heads").SceneObject;
        HotFixFacade.Instance.appdomain.LoadedTypes["HeadCarousel"].CreateInstance(heads, "head_maren");
        // More than one face is required because TrueForAll is also true for an empty list, which
        // would end the wait before the carousel has made its heads.
        GameAssets.Until(() =>
            heads.GetComponentsInChildren<TextureWidget>() is { Count: > 1 } faces && faces.TrueForAll(face => face.mainTexture != null));
    }

    private KListView TableView(string path, string rowName, int count)
    {
        var (view, template) = (_stage.Find<KListView>(path), _stage.Find<ViewListItem>(rowName));
        view.panel.UpdateAnchors();
        view.numOfRows = _ => count;
        view.itemForRowAtIndexPath = (list, index) =>
        {
            // A reused row still shows its old number, so the text is written whether the row is
            // reused or new.
            var row = list.DequeueReusableItem(ViewListItem.TypeName) ?? list.CreateNewItem(template);
            ((Component)row).GetComponentInChildren<Label>()!.text = $"{index}";
            return row;
        };
        view.ReloadData();
        return view;
    }

    private KListViewItemMoreLoading LoadMoreRow(KListView list)
    {
        // Set-up and click handler belong to creation only. Adding the handler again on reuse
        // would make one click load several batches.
        if (list.DequeueReusableItem(KListViewItemMoreLoading.TypeName) is not KListViewItemMoreLoading row)
        {
            row = (KListViewItemMoreLoading)list.CreateNewItem(_stage.Find<KListViewItemMoreLoading>("more"));
            row.panel = list.panel;
            row.SetLoadingPositionX(160);
            row.clickItemHandler += () => Tweens.Call(2, LoadMore).WithLink(list);
        }
        // Set on every use, because a reused row may come back in the state its last click left.
        row.state = KListViewItemMoreLoading.State.Normal;
        return row;
    }

    private void LoadMore()
    {
        // The delegates read _loaded when they are called, so raising it and reloading is enough
        // to add a batch.
        _loaded += Batch;
        _down.ReloadData();
    }

    private void ScrollLists()
    {
        _stage.Find<BaseListComponent>("grid").MoveToIndex(12, selected: true, instant: false, triggerFocus: false);
        _stage.Find<BaseListComponent>("table").ScrollToTail();
        _stage.Find<ReuseGridListComponent>("reusing").MoveToIndex(5000);
        _stage.Find<ReuseGridListComponent>("reusing").selectedIndex = 5000;
        // Indexes start at 0, so this is the last of the 10,000 items.
        _stage.Find<ReuseGridListComponent>("mixed").MoveToIndex(Many - 1);
        _stage.Find<VariationSizePageView>("heads").PageTo(4, true, false);
        _down.MoveToBottom();
        _up.Focus(700, 1, instant: false, reloadData: false);
        _across.Focus(40, 1, instant: false, reloadData: false);
    }

    private void ShowLayouts()
    {
        _stage.Turn("SampleLayouts");
        foreach (var (path, count) in new[] { ("circle", 8), ("transposed", 11), ("percent", 4), ("wrap", 8), ("centered", 12) })
            Fill(path, SampleStage.Numbers(count));
    }

    private void ChangeLayouts()
    {
        // Replaces the eight items from ShowLayouts with five, so the circle has to arrange itself
        // anew.
        Fill("circle", SampleStage.Numbers(5));
        SpringPanel.Begin(_stage.Find<ScrollView>("wrap").SceneObject, new Vector3(-1200, 0, 0), 6);
        _stage.Find<BaseListComponent>("centered").selectedIndex = 6;
        _stage.Find<Transform>("outer/inner/two").SceneObject.SetActive(false);
    }

    private void ShowPagers()
    {
        _stage.Turn("SamplePagers");
        foreach (var (path, count) in new[] { ("easy", 4), ("reusing", Many), ("view", 4), ("short", 1) })
            Fill(path, SampleStage.Numbers(count));
    }

    private void TurnPages()
    {
        // Three of the four pagers are turned; "short" has a single item and stays as it is.
        _stage.Find<EasyPage>("easy").PageTo(1, true);
        _stage.Find<EasyPageForReuseGridList>("reusing").PageTo(5000, false);
        _stage.Find<PageView>("view").NextPage();
    }
}
