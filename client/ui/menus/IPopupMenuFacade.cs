using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows menus beside objects in the world. The scripts implement it.</summary>
public interface IPopupMenuFacade
{
    bool active { get; }
    bool visible { get; }

    /// <summary>Registers the menu for all data of the menu's type.</summary>
    void RegistPopupMenuAgent(AbstractPopupMenu agent);
    void ShowMenu(IPopupMenuData menuData, Transform followTarget);
    void HideMenu(bool cleanup);
}
