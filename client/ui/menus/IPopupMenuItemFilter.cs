namespace Cinderhold;

/// <summary>Decides which items a menu shows, and which of them are enabled.</summary>
public interface IPopupMenuItemFilter
{
    bool ShouldShowItem(IPopupMenuData menuData, IPopupMenuItemData itemData);
    bool CanExecute(IPopupMenuData menuData, IPopupMenuItemData itemData);

    /// <summary>Returns the message for a click on a disabled item.</summary>
    string GetNotice(IPopupMenuData menuData, IPopupMenuItemData itemData);
}
