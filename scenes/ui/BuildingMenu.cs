using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Drowsel.PopupMenu.Animation;

namespace Cinderhold.Scenes;

/// <summary>The menu of a building, whose items fly out of the building.</summary>
internal sealed class BuildingMenu(Action<string> chosen) : AbstractPopupMenu
{
    private const float Speed = 5;

    public override int menuType => 1;

    public override List<IPopupMenuItemData> GetMenuItemDataList(IPopupMenuData menuData) =>
    [
        New("hammer", "Improve", -230, 60, static place => new ExpandTo(Vector3.Zero, place, Speed)),
        New("info", "About", -120, 284, static place => new FlyingIn(Vector3.Zero, place, Speed)),
        New("star", "Honor", 120, 284, static place => new ExpandWidth(place, Speed)),
        New("hourglass", "Hurry", 230, 60, static place => new Expand(place, new Vector3(1, 0.01f, 1), Speed)),
    ];

    public override bool OnMenuItemClick(int index, IPopupMenuItem item, IPopupMenuItemData itemData, IPopupMenuData menuData, bool canExecute)
    {
        // The item returns to the building before the menu closes.
        item.PlayForward(new ShrinkTo(itemData.position, Vector3.Zero, 2 * Speed), 0, _ =>
        {
            PopupMenuFacade.instance!.HideMenu(false);
            chosen(itemData.id);
        });
        return false;
    }

    public override void OnShow(IPopupMenuData menuData, List<IPopupMenuItem> itemList)
    {
        foreach (var item in itemList)
        {
            item.GoFront(0);
            item.PlayForward(0, item.index * 0.04f, null);
        }
    }

    private static ItemData New(string icon, string name, float x, float y, Func<Vector3, IPopupMenuItemAnimation> wayIn) =>
        new(icon, name, new Vector3(x, y, 0), wayIn(new Vector3(x, y, 0)));

    /// <summary>Shows the only menu of the scene, directly at its building.</summary>
    public sealed class Menus(BuildingMenu menu) : IPopupMenuFacade
    {
        public bool active => true;
        public bool visible { get; private set; }

        public void RegistPopupMenuAgent(AbstractPopupMenu agent)
        {
        }

        public void ShowMenu(IPopupMenuData menuData, Transform followTarget)
        {
            menu.Show(menuData, followTarget);
            visible = true;
        }

        public void HideMenu(bool cleanup)
        {
            menu.Hide();
            visible = false;
        }
    }

    public sealed class Data : IPopupMenuData
    {
        public int menuType => 1;
    }

    private sealed class ItemData(string icon, string name, Vector3 place, IPopupMenuItemAnimation wayIn) : AbstractPopupMenuItemData(place, [wayIn])
    {
        public string Icon => icon;
        public override int type => 1;
        public override string id { get; set; } = name;
        public override IPopupMenuItemFactory factory { get; } = new Factory();
    }

    private sealed class Item(SceneObject root) : AbstractPopupMenuItem(root)
    {
        public override int type => 1;

        public override void OnShow()
        {
            base.OnShow();
            var shown = (ItemData)data!;
            ((Label)_viewSkin!.GetSingleProperty("label", 1)!).text = shown.id;
            ((SpriteWidget)_viewSkin.GetSingleProperty("icon", 0)!).spriteName = shown.Icon;
        }
    }

    private sealed class Factory() : AbstractPopupMenuItemFactory("UI/MenuItem")
    {
        public override IPopupMenuItem DoCreateMenuItem(SceneObject template) => new Item(template);
    }
}
