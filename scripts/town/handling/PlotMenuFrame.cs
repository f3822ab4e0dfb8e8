/*
 * Builds the texts once, in the constructor, from the selected plot. The price plate starts
 * hidden, and a cost or an unmet need turns it on, so a building in work or without a next level
 * shows no price. Nothing here refreshes later: when the town changes, Selection hides the menu
 * and shows it again, which makes a new frame. PlotMenus puts the buttons under Items, so the
 * frame must exist before them.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The texts around the buttons of a plot's menu: the name and level above, and the cost and benefit of the next level below.
/// </summary>
public sealed class PlotMenuFrame : GameScreen
{
    private const int PriceBelowRim = 160, Padding = 28, NameOnRim = 10, NameAboveFlame = 72;

    public PlotMenuFrame(Selection selection, Transform follow) : base("UI/Town/BuildingMenu", UIManager.instance!.sceneLayer!)
    {
        Part("cost").SetActive(false);
        // The hall's flame reaches up to the rim.
        int rise = selection.Plot is BuildingPlot { IsHall: true } ? NameAboveFlame : NameOnRim;
        // With the least radius of 190, the plate sits at 200, or at 262 for the hall, and the
        // price at -350, below the buttons on the rim.
        Part("plate").Transform.LocalPosition = new Vector3(0, selection.Radius + rise, 0);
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

    /// <summary>The parent of the menu's buttons.</summary>
    public Transform Items => Part("items").Transform;

    private static string NameOf(string group) => BuildingMeta.GroupMeta.GetMeta(group)!.name!;

    /// <summary>Returns the text of what the next level adds.</summary>
    private static string? GainOf(BuildingLevel now, BuildingLevel next)
    {
        // The first case that applies wins, so a building that produces goods never mentions its
        // room.
        if (next.Group == TownRules.Hall) return Language.GetContent("plot_gain_hall");
        if (next.Product != 0)
            return Language.GetContent("plot_gain_product", TownCounters.NameOf(next.Product), $"{next.PerMinute}", $"{now.PerMinute}");
        // Names just the first kind whose room grows, with the difference: from 500 to 800 gives
        // 300.
        foreach (int kind in Goods.Kinds)
            if (next.Room[kind] > now.Room[kind])
                return Language.GetContent("plot_gain_room", TownCounters.NameOf(kind), TownCounters.Format(next.Room[kind] - now.Room[kind]));
        bool isYard = next.Group == CityConst.BuildingGroup.InfantryTrainCamp;
        string help = isYard && TownLife.SoldiersAt(next.Level) <= WallLife.MostSoldiers ? "plot_gain_soldier" : "plot_gain_hall_needs";
        // Looks upward for the first hall level that needs more of this group than the present
        // level. With the hall at 3 and the building at 4, a hall 4 that needs 4 is passed over
        // and a hall 5 that needs 5 is named. Ends where the tables have no further hall level.
        for (int level = TownModel.Rules.HallLevel + 1; TownModel.Rules.Tables.Find(TownRules.Hall, level) is { } hall; level++)
            if (hall.Needs.GetValueOrDefault(next.Group) > now.Level)
                return Language.GetContent(help, NameOf(TownRules.Hall), $"{level}");
        return Language.GetContent("plot_gain_looks");
    }

    private void ShowGain(string? gain)
    {
        Part("gain").SetActive(gain != null);
        if (gain == null) return;
        var words = Part<Label>("gainWords");
        words.text = gain;
        // The width is measured after the text is set, so that the plate fits the new words.
        Part("gain").GetComponent<SpriteWidget>()!.width = (int)words.printedSize.X + Padding;
    }

    private void ShowBuilding(BuildingPlot building)
    {
        Part<Label>("title").text = NameOf(building.Plot.Group);
        Part<Label>("level").text = building.Plot.Level.ToString();
        if (building.Plot.IsInWork || TownModel.Rules.NextLevelOf(building.Plot) is not { } next) return;
        // An unmet need takes the place of the cost; the gain is shown in both cases.
        if (TownModel.Rules.MissingFor(next) is not { } missing) ShowPrice(next.Cost, next.Seconds);
        else
        {
            var needs = Part<Label>("needs");
            Part("price").SetActive(true);
            needs.text = Language.GetContent("plot_needs", NameOf(missing), next.Needs[missing].ToString());
            FitPrice(needs.printedSize.X);
        }
        ShowGain(GainOf(TownModel.Rules.LevelOf(building.Plot), next));
    }

    private void ShowPrice(Goods cost, int seconds)
    {
        Part("price").SetActive(true);
        Part("cost").SetActive(true);
        float width = new CostLine(Part("cost")).Show(cost, seconds);
        // Half the width to the left centers the line: a width of 240 starts at -120.
        Part("cost").Transform.LocalPosition = new Vector3(-width / 2, 0, 0);
        FitPrice(width);
    }

    private void FitPrice(float width) => Part<SpriteWidget>("price").width = (int)width + 2 * Padding;
}
