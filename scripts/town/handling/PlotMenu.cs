using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;

/// <summary>The menu of a selected plot, with its buttons on the lower edge of the ring: Raise and Move, or Rebuild.</summary>
public sealed class PlotMenu(TownHand hand) : AbstractPopupMenu
{
    public const int Type = 1;

    private const float Apart = 100, SecondsBetweenItems = 0.04f;

    public override int menuType => Type;

    public override List<IPopupMenuItemData> GetMenuItemDataList(IPopupMenuData menuData)
    {
        var selection = (Selection)menuData;
        var rules = TownModel.Rules;
        List<IPopupMenuItemData> choices = [];
        if (selection.Plot is BuildingPlot building)
        {
            bool raises = rules.NextLevelOf(building.Plot) != null, moves = !building.IsHall;
            if (raises) Offer("raise", "icon-raise", moves ? -Apart : 0, rules.WhyNotRaise(building.Plot), () => Raise(building));
            if (moves) Offer("move", "icon-move", raises ? Apart : 0, null, () => hand.Move(building));
        }
        else if (selection.Plot is CoverPlot ruin) Offer("rebuild", "hammer", 0, rules.WhyNotClear(ruin.Cover), () => Rebuild(ruin));
        return choices;

        void Offer(string id, string icon, float x, string? whyNot, Action choose)
        {
            var place = new Vector3(x, -MathF.Sqrt(selection.Radius * selection.Radius - x * x), 0);
            choices.Add(new PlotChoice(id, icon, place, whyNot, choose));
        }
    }

    public override void OnShow(IPopupMenuData menuData, List<IPopupMenuItem> itemList)
    {
        foreach (var item in itemList)
        {
            item.GoFront(0);
            // The button takes the size of its first frame for its normal one, and would shrink to it after a click.
            item.PlayForward(0, item.index * SecondsBetweenItems,
                _ => item.gameObject!.GetComponent<ScaledLabelSpriteComponent>()!.UpdateScale());
        }
    }

    /// <summary>
    /// Runs the chosen action and closes the menu. If the action is not possible, shows the reason and keeps the menu open.
    /// </summary>
    public override bool OnMenuItemClick(
        int index, IPopupMenuItem item, IPopupMenuItemData itemData, IPopupMenuData menuData, bool canExecute)
    {
        var choice = (PlotChoice)itemData;
        if (choice.WhyNot == TownRules.TooLittle) CostLine.TellLack(CostOf(((Selection)menuData).Plot));
        else if (choice.WhyNot != null) Toast.Say(choice.WhyNot);
        else
        {
            ((Selection)menuData).Close();
            choice.Choose();
        }
        return false;
    }

    private static Goods CostOf(TownPlot plot) =>
        plot is BuildingPlot building ? TownModel.Rules.NextLevelOf(building.Plot)!.Cost : ((CoverPlot)plot).Cover.Cost;

    private static void Raise(BuildingPlot building) => TownModel.Raise(building.Plot.Id, Placing.SoundWork);

    private static void Rebuild(CoverPlot ruin) => TownModel.Clear(ruin.Cover.Id, Placing.SoundWork);
}
