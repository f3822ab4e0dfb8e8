using Cinderhold;
using Cinderhold.Engine;

/// <summary>The banner above the foot of the town, which shows the next step and leads to it, and the Build button.</summary>
public sealed class TownBanner : GameScreen
{
    // The banner is refreshed regularly, because goods become ready to collect without an answer from the service.
    private const float SecondsBetweenLooks = 1;

    // The type of the hordes of the world map in the table of opponents.
    private const int HordeType = 1;

    private readonly Label _words;
    private readonly RedPointObj _dot;
    private NextStep _step = new();
    private float _sinceLook;
    private bool _isTalking, _isPlacing;

    public TownBanner() : base("UI/Town/TownBanner", UIManager.instance!.uiLayer)
    {
        _words = Part<Label>("words");
        _dot = Part<RedPointObj>("dot");
        OnClick("banner", Follow);
        OnClick("build", () => BuildWindow.Show());
        Listen(DialogBox.Shown, isShown => MakeWay((bool)isShown!, _isPlacing));
        TownHand.PlacingToggled += MakeWayForPlacing;
        TownModel.Changed += Refresh;
        BuildDots.Refresh();
        RedPointSystem.Instance.BindRedPointObj(BuildDots.All, _dot, null, null);
        Refresh();
        EveryFrame(() =>
        {
            if ((_sinceLook += Time.UnscaledDeltaTime) >= SecondsBetweenLooks) Look();
        });
    }

    protected override void OnClosed()
    {
        TownHand.PlacingToggled -= MakeWayForPlacing;
        TownModel.Changed -= Refresh;
        RedPointSystem.Instance.UnBindRedPointObj(BuildDots.All, _dot, null);
    }

    private static bool IsRoadWon => PlayerModel.State.LevelsWon >= Campaign.Levels.Count;

    private static string? NameOf(string group) => BuildingMeta.GetMeta(group, 1)!.name;

    /// <summary>Returns whether the player should spend a wait with the hordes in the world. Otherwise he goes on along the road.</summary>
    private static bool IsForHordes(NextStep step) => HordesCarry(step.Resource) || IsRoadWon;

    private static bool HordesCarry(int resource) => resource != 0 && NpcMeta.array.Exists(npc =>
        npc.type == HordeType && TownModel.Rules.WhyNotAttack(npc.level) == null && Goods.Parse(npc.npcReward)[resource] > 0);

    private static string? Meanwhile(NextStep step) =>
        Language.GetContent(HordesCarry(step.Resource) ? "town_wait_loot" : IsForHordes(step) ? "town_wait_hordes" : "town_wait_road");

    private static string? Words(NextStep step) => step.Kind switch
    {
        NextStep.Kinds.Build => Language.GetContent("town_next_build", NameOf(step.Group)),
        NextStep.Kinds.Raise => Language.GetContent("town_next_raise", NameOf(step.Group), $"{step.Plot!.Level + 1}"),
        NextStep.Kinds.Collect => Language.GetContent(
            "town_next_collect", TownCounters.NameOf(step.Resource), TownCounters.Format(step.Lacking)),
        NextStep.Kinds.Clear when step.Cover!.Becomes is { } ruin => Language.GetContent("town_next_rebuild", NameOf(ruin)),
        NextStep.Kinds.Clear => Language.GetContent(
            "town_next_clear", TownCounters.NameOf(step.Resource), TownCounters.Format(step.Lacking)),
        NextStep.Kinds.WinArea => Language.GetContent("town_next_area", Language.GetContent(InnermapMeta.Get(TownModel.Rules.NextArea!.Id)!.title)),
        NextStep.Kinds.AwaitWork => Language.GetContent("town_next_work", NameOf(step.Group), Meanwhile(step)),
        NextStep.Kinds.AwaitGoods =>
            Language.GetContent("town_next_goods", TownCounters.NameOf(step.Resource), TownCounters.Format(step.Lacking), Meanwhile(step)),
        _ => Language.GetContent(IsRoadWon ? "town_next_done" : "town_next_road"),
    };

    // A building can be dragged down to where the banner is, and its buttons must not end up below it.
    private void MakeWayForPlacing(bool isPlacing) => MakeWay(_isTalking, isPlacing);

    private void MakeWay(bool isTalking, bool isPlacing)
    {
        (_isTalking, _isPlacing) = (isTalking, isPlacing);
        Root.SetActive(!isTalking && !isPlacing);
    }

    private void Refresh()
    {
        BuildDots.Refresh();
        Look();
    }

    private void Look()
    {
        _sinceLook = 0;
        _step = SequenceGuide.Building is { } group
            ? new NextStep { Kind = NextStep.Kinds.Build, Group = group }
            : NextStep.Of(TownModel.Town, TownModel.Rules, TownModel.Now);
        _words.text = Words(_step) ?? "";
        TownPlots.Asked = _step.Cover;
        // The last banner leads nowhere.
        bool isLast = _step.Kind == NextStep.Kinds.Done && IsRoadWon;
        Part("arrow").SetActive(!isLast);
        Part<BoxCollider>("banner").Enabled = !isLast;
    }

    private void Follow()
    {
        var town = TownState.Current!;
        // While a menu is open, all bubbles are hidden, and the menu could cover what the guide points at.
        town.Hand.LetGo();
        switch (_step.Kind)
        {
            case NextStep.Kinds.Build: BuildWindow.Show(_step.Group); break;
            case NextStep.Kinds.Raise: town.Guide.OpenMenu(TownPlots.Building(_step.Plot!.Id)!); break;
            case NextStep.Kinds.Collect: town.Guide.PointAt(TownPlots.Building(_step.Plot!.Id)!); break;
            case NextStep.Kinds.Clear when _step.Cover!.Becomes != null: town.Guide.OpenMenu(TownPlots.Cover(_step.Cover.Id)!); break;
            case NextStep.Kinds.Clear: town.Guide.PointAt(TownPlots.Cover(_step.Cover!.Id)!); break;
            case NextStep.Kinds.WinArea: town.Guide.PointAt(TownLand.Current!.Next!); break;
            case NextStep.Kinds.AwaitWork or NextStep.Kinds.AwaitGoods or NextStep.Kinds.Done:
                MapFoot.Choose(IsForHordes(_step) ? FootTab.World : FootTab.Battle);
                break;
        }
    }
}
