using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>What stands around the choices of a plot's menu: its name and level above, and below what the next level takes.</summary>
public sealed class PlotMenuFrame : GameScreen
{
    private const int PriceBelowRim = 160, IconWidth = 54, Gap = 22, Padding = 28;

    private static readonly Color _bone = Color.FromHex(0xFFF1CF), _lacking = Color.FromHex(0xFF7A5C), _mist = Color.FromHex(0x8FC4B8);

    private readonly SceneObject[] _tags;
    private int _tagsUsed, _priceWidth;

    public PlotMenuFrame(Selection selection, Transform follow) : base("UI/Town/BuildingMenu", UIManager.instance!.sceneLayer!)
    {
        _tags = Parts("tags");
        Part("plate").Transform.LocalPosition = new Vector3(0, selection.Radius + 10, 0);
        Part("price").Transform.LocalPosition = new Vector3(0, -selection.Radius - PriceBelowRim, 0);
        Part("price").SetActive(false);
        Part("sign").SetActive(selection.Plot is BuildingPlot { IsRoad: false, Plot.Level: > 0 });
        if (selection.Plot is BuildingPlot building) ShowBuilding(building);
        else if (selection.Plot is CoverPlot { Cover: var ruin })
        {
            Part<Label>("title").text = Language.GetContent("plot_ruin", NameOf(ruin.Becomes!));
            ShowPrice(ruin.Cost, ruin.Seconds);
        }
        var follower = CommonUtil.AddFollowComponent(Root, follow, null);
        follower.disableIfInvisible = false;
        follower.ForceUpdate();
    }

    /// <summary>What the choices hang under.</summary>
    public Transform Items => Part("items").Transform;

    private static string NameOf(string group) => BuildingMeta.GroupMeta.GetMeta(group)!.name!;

    private void ShowBuilding(BuildingPlot building)
    {
        Part<Label>("title").text = NameOf(building.Plot.Group);
        Part<Label>("level").text = building.Plot.Level.ToString();
        if (building.Plot.IsInWork || TownModel.Rules.NextLevelOf(building.Plot) is not { } next) return;
        if (TownModel.Rules.MissingFor(next) is not { } missing) ShowPrice(next.Cost, next.Seconds);
        else
        {
            var needs = Part<Label>("needs");
            Part("price").SetActive(true);
            needs.text = Language.GetContent("plot_needs", NameOf(missing), next.Needs[missing].ToString());
            FinishPrice(WidthOf(needs));
        }
    }

    private void ShowPrice(Goods cost, int seconds)
    {
        Part("price").SetActive(true);
        foreach (int kind in Goods.Kinds)
            if (cost[kind] > 0) AddTag(GoodsFlight.IconOf(kind), $"{cost[kind]:N0}", TownModel.Town.Goods[kind] < cost[kind] ? _lacking : _bone);
        AddTag("icon-clock", WorkBarView.Clock(seconds), _mist);
        FinishPrice(_priceWidth - Gap);
    }

    private void AddTag(string icon, string amount, Color color)
    {
        var tag = _tags[_tagsUsed++];
        tag.GetComponent<SpriteWidget>()!.spriteName = icon;
        var label = tag.GetComponentInChildren<Label>()!;
        label.text = amount;
        label.color = color;
        tag.Transform.LocalPosition = new Vector3(_priceWidth + IconWidth / 2, 0, 0);
        _priceWidth += IconWidth + WidthOf(label) + Gap;
    }

    private void FinishPrice(int width)
    {
        Part<SpriteWidget>("price").width = width + 2 * Padding;
        for (int i = 0; i < _tags.Length; i++)
        {
            _tags[i].SetActive(i < _tagsUsed);
            _tags[i].Transform.LocalPosition -= new Vector3(width / 2, 0, 0);
        }
    }

    private static int WidthOf(Label label) => (int)label.printedSize.X;
}
