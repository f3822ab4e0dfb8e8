using System.Collections.Generic;
using Cinderhold;

/// <summary>A menu that closes when its first item is pressed.</summary>
public class TownMenu : AbstractPopupMenu
{
    public static string Log = "";

    public override int menuType => 4;
    public override List<IPopupMenuItemData> GetMenuItemDataList(IPopupMenuData menuData) => new() { new TownItem("build"), new TownItem("leave") };
    public override void OnCreateItem(IPopupMenuData menuData, IPopupMenuItem item) => Log += "made ";
    public override void ArrangeItems(List<IPopupMenuItem> itemList) => Log += itemList.Count + " ";

    public override bool OnMenuItemClick(int index, IPopupMenuItem item, IPopupMenuItemData itemData, IPopupMenuData menuData, bool canExecute) =>
        index == 0 && canExecute;
}

public class TownItem : AbstractPopupMenuItemData
{
    public TownItem(string name) => id = name;

    public override int type => 9;
    public override IPopupMenuItemFactory factory => null!;
}
