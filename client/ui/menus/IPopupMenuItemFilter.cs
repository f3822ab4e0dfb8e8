namespace Cinderhold;

/// <summary>Decides which items a menu has, and which of them do something.</summary>
public interface IPopupMenuItemFilter
{
    bool ShouldShowItem(IPopupMenuData menuData, IPopupMenuItemData itemData);
    bool CanExecute(IPopupMenuData menuData, IPopupMenuItemData itemData);

    /// <summary>Why it does nothing.</summary>
    string GetNotice(IPopupMenuData menuData, IPopupMenuItemData itemData);
}
