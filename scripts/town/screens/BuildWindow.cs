using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The build list, with a tab for each category and a row for each kind of building.</summary>
public sealed class BuildWindow : Window
{
    private const int TabWidth = 320;

    private readonly BaseListComponent _list;
    private readonly BaseTabNewBehaviour _strip;
    private readonly SceneObject[] _tabs;
    private readonly string? _advised;
    private int _category;

    private BuildWindow(string? advised) : base("UI/Town/BuildWindow")
    {
        _advised = advised;
        _list = Part<BaseListComponent>("list");
        _strip = Part<BaseTabNewBehaviour>("strip");
        _tabs = Parts("tabs");
        UntilClosed(TownCounters.OverWindow().Close);
        Listen(TownPlots.Changed, _ => Fill());
    }

    /// <param name="advised">The group to show first; null chooses the guide's building, or else the first group that can be built.</param>
    public static void Show(string? advised = null) => Open(() => new BuildWindow(advised ?? SequenceGuide.Building ?? TownModel.Rules.Tables.Groups.Find(
        group => group != BuildingMeta.GroupId.Road && TownModel.Rules.WhyNotBuild(group) == null)));

    protected override void OnShown()
    {
        for (int i = 0; i < _tabs.Length; i++)
        {
            int category = i + 1;
            string dots = BuildDots.Of(category);
            var dot = _tabs[i].GetComponentInChildren<RedPointObj>(true);
            _tabs[i].GetComponent<BaseTabNewItem>()!.Init(_strip, i, 0, TabWidth, Language.GetContent("town_category_" + category), null);
            OnClick(_tabs[i], () => Choose(category));
            RedPointSystem.Instance.BindRedPointObj(dots, dot, null, null);
            UntilClosed(() => RedPointSystem.Instance.UnBindRedPointObj(dots, dot, null));
        }
        _list.itemFactory = new RowFactory<BuildRow>();
        _list.context = _advised;
        Choose(_advised == null ? 1 : BuildingMeta.GetBuildingCategory(_advised));
    }

    protected override void OnClosed() => _list.Dispose();

    /// <summary>
    /// Returns the sorting order of a group: the recommended one, those that can be built, those that have reached their limit, and
    /// those that are still locked.
    /// </summary>
    private int RankOf(string group) =>
        group == _advised ? 0 : BuildLimits.CountOf(group) < BuildLimits.Allowed(group) ? 1 : BuildLimits.CountOf(group) > 0 ? 2 : 3;

    private void Choose(int category)
    {
        if (category != _category)
        {
            _category = category;
            MessageDispatcher.Send(BaseTabNewBehaviour.SelectMessage, new BaseTabNewAndInt(_strip, category - 1));
            Fill();
        }
        // A click on the selected tab scrolls back to the first row.
        _list.scrollView!.ResetPosition();
    }

    private void Fill()
    {
        var groups = TownModel.Rules.Tables.Groups.FindAll(group => group != TownRules.Hall && BuildingMeta.GetBuildingCategory(group) == _category);
        var rows = new List<object>();
        for (int rank = 0; rank <= 3; rank++) rows.AddRange(groups.FindAll(group => RankOf(group) == rank));
        _list.data = rows;
    }
}
