namespace Cinderhold;

/// <summary>Decides which items a menu shows, and which of them are enabled.</summary>
public interface IPopupMenuItemFilter
{
    bool ShouldShowItem(IPopupMenuData menuData, IPopupMenuItemData itemData);
    bool CanExecute(IPopupMenuData menuData, IPopupMenuItemData itemData);

    /// <summary>The message for a click on an item that is disabled.</summary>
    string GetNotice(IPopupMenuData menuData, IPopupMenuItemData itemData);
}
