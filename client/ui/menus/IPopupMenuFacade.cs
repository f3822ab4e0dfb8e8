using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows menus beside things in the world. The scripts provide it.</summary>
public interface IPopupMenuFacade
{
    bool active { get; }
    bool visible { get; }

    /// <summary>Takes a menu that shows all data of its type.</summary>
    void RegistPopupMenuAgent(AbstractPopupMenu agent);
    void ShowMenu(IPopupMenuData menuData, Transform followTarget);
    void HideMenu(bool cleanup);
}
