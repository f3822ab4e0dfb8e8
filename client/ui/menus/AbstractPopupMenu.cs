/*
 * Builds a popup menu from item data, listens for clicks on its items and returns them to the
 * pool. Show gets the data from the subclass, drops the entries that the filter rejects, spawns
 * and places an item for each of the rest, then runs the ArrangeItems, BeforeShow and OnShow
 * hooks. A click reaches OnItemClick, which asks the filter and passes its answer to
 * OnMenuItemClick. Hide has to run before the next Show, because Show clears the item list without
 * recycling what is in it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the menus of one type: it shows the items and handles clicks on them.</summary>
public abstract class AbstractPopupMenu
{
    protected IPopupMenuData? _menuData;
    protected readonly List<IPopupMenuItem> _currentMenuItemList = [];
    protected readonly IPopupMenuItemFilter? _filter;

    protected AbstractPopupMenu()
    {
    }

    protected AbstractPopupMenu(IPopupMenuItemFilter? filter) => _filter = filter;

    /// <summary>The items of the open menu, or of the last one once it is closed.</summary>
    public List<IPopupMenuItem> currentMenuItemList => _currentMenuItemList;
    public abstract int menuType { get; }

    public void Show(IPopupMenuData menuData, Transform menuRoot)
    {
        _menuData = menuData;
        var list = GetMenuItemDataList(menuData);
        // This shortens the very list that GetMenuItemDataList returned, so a subclass that keeps
        // its list would find the rejected entries gone from it.
        if (_filter != null) list.RemoveAll(entry => !_filter.ShouldShowItem(menuData, entry));
        _currentMenuItemList.Clear();
        for (int i = 0; i < list.Count; i++) Put(list[i], i, menuData, menuRoot);
        // The items already have their data's position here, so a subclass can override the
        // layout.
        ArrangeItems(_currentMenuItemList);
        BeforeShow(menuData, _currentMenuItemList);
        OnShow(menuData, _currentMenuItemList);
    }

    public void Hide()
    {
        foreach (var item in _currentMenuItemList)
        {
            // Otherwise a pooled item would still report its clicks to this menu when used
            // elsewhere, and would do so twice once this menu spawned it again.
            item.onClick -= OnItemClick;
            item.gameObject!.SetActive(false);
            item.OnHide();
            PopupMenuItemPoolFacade.instance.Recycle(item);
        }
        OnHide(_currentMenuItemList);
    }

    public void Dispose() => OnDispose();

    public void OnItemClick(IPopupMenuItem item)
    {
        int index = item.index;
        if (index < 0 || index >= _currentMenuItemList.Count)
        {
            Log.Error($"PopupMenu item click index error, index:{index}, list count:{_currentMenuItemList.Count}");
            return;
        }
        // Without a filter, every item can execute. With one, a refused click still reaches
        // OnMenuItemClick, which gets false and decides what to do.
        bool canExecute = _filter?.CanExecute(_menuData!, item.data!) ?? true;
        if (OnMenuItemClick(index, item, item.data!, _menuData!, canExecute)) PopupMenuFacade.instance?.HideMenu(false);
    }

    /// <summary>
    /// An item counts only if its parents are active too; one without an object is left out.
    /// </summary>
    public int GetActiveMenuItemViewCount(List<IPopupMenuItem> itemList) => itemList.Count(item => item.gameObject is { ActiveInHierarchy: true });

    public virtual void ArrangeItems(List<IPopupMenuItem> itemList)
    {
    }

    public abstract List<IPopupMenuItemData> GetMenuItemDataList(IPopupMenuData menuData);

    /// <summary>Handles a click on an item. Returns true to close the menu.</summary>
    public abstract bool OnMenuItemClick(int index, IPopupMenuItem item, IPopupMenuItemData itemData, IPopupMenuData menuData, bool canExecute);

    public virtual void BeforeShow(IPopupMenuData menuData, List<IPopupMenuItem> itemList)
    {
    }

    public virtual void OnShow(IPopupMenuData menuData, List<IPopupMenuItem> itemList)
    {
    }

    public virtual void OnHide(List<IPopupMenuItem> itemList)
    {
    }

    /// <summary>
    /// Runs for each item at each Show, before Put sets its parent, transform, name and index, so
    /// values given to those here are overwritten.
    /// </summary>
    public virtual void OnCreateItem(IPopupMenuData menuData, IPopupMenuItem item)
    {
    }

    public virtual void OnDispose()
    {
    }

    private void Put(IPopupMenuItemData data, int index, IPopupMenuData menuData, Transform menuRoot)
    {
        var item = PopupMenuItemPoolFacade.instance.Spawn(data);
        item.OnShow();
        OnCreateItem(menuData, item);
        var root = item.gameObject!;
        root.Transform.SetParent(menuRoot);
        // The local values follow SetParent because they are relative to the new parent.
        root.Transform.LocalPosition = data.position;
        root.Transform.LocalScale = Vector3.One;
        root.Transform.LocalRotation = Quaternion.Identity;
        root.Name = string.IsNullOrEmpty(data.id) ? CommonUtil.GetUnsignedShortIntString((ushort)index) : data.id;
        // The index equals the item's place in _currentMenuItemList, so OnItemClick can check it
        // against the count.
        item.index = index;
        item.onClick += OnItemClick;
        _currentMenuItemList.Add(item);
    }
}
