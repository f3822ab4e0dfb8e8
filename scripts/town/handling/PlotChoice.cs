using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using Drowsel.PopupMenu.Animation;

/// <summary>A round button in a plot's menu.</summary>
public sealed class PlotChoice : AbstractPopupMenuItemData
{
    private const float Speed = 6;
    private const int Padding = 32;

    public PlotChoice(string name, string icon, Vector3 place, string? whyNot, Action choose)
    {
        id = name;
        Icon = icon;
        WhyNot = whyNot;
        Choose = choose;
        position = place;
        animations = [new ExpandTo(Vector3.Zero, place, Speed)];
    }

    public override int type => PlotMenu.Type;
    public override IPopupMenuItemFactory factory { get; } = new Factory();

    public string Icon { get; }
    public Action Choose { get; }

    /// <summary>The key of the text that says why the button cannot be used now; null if it can.</summary>
    public string? WhyNot { get; }

    private sealed class Item : AbstractPopupMenuItem
    {
        public Item(SceneObject root) => Replace(root);

        public override int type => PlotMenu.Type;

        public override void OnShow()
        {
            base.OnShow();
            var choice = (PlotChoice)data!;
            // The main action has the orange button, so "move" gets a plain one.
            gameObject!.GetComponent<SpriteWidget>()!.spriteName =
                choice.WhyNot != null ? "menu-button-grey" : choice.id == "move" ? "menu-button-plain" : "menu-button";
            ((SpriteWidget)_viewSkin!.GetSingleProperty("icon")!).spriteName = choice.Icon;
            var label = (Label)_viewSkin.GetSingleProperty("label")!;
            label.text = Language.GetContent("plot_" + choice.id);
            // Without a plate the word would mix with the signs of the buildings behind it.
            var plate = (SpriteWidget)_viewSkin.GetSingleProperty("plate")!;
            plate.SceneObject.SetActive(true);
            plate.width = (int)label.printedSize.X + Padding;
        }
    }

    private sealed class Factory : AbstractPopupMenuItemFactory
    {
        public Factory() => _templatePath = "UI/Town/RoundButton";

        public override IPopupMenuItem DoCreateMenuItem(SceneObject template) => new Item(template);
    }
}
