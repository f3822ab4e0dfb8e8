using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The client's access to the popup menus. Only one menu is open at a time.</summary>
public class PopupMenuFacade(IPopupMenuFacade impl) : IPopupMenuFacade
{
    private static PopupMenuFacade? _instance;

    private readonly IPopupMenuFacade _impl = impl;
    private bool isShow;

    /// <summary>Null until the scripts have set an implementation.</summary>
    public static PopupMenuFacade? instance => _instance;

    public bool active => _impl.active;
    public bool visible => _impl.visible;

    public static void SetImpl(IPopupMenuFacade impl)
    {
        _instance?.HideMenu(true);
        _instance = new PopupMenuFacade(impl);
    }

    public static void ResetStatic() => _instance = null;

    public void RegistPopupMenuAgent(AbstractPopupMenu agent) => _impl.RegistPopupMenuAgent(agent);

    /// <summary>Opens a menu, unless another one is open.</summary>
    public void ShowMenu(IPopupMenuData menuData, Transform followTarget)
    {
        if (isShow) return;
        _impl.ShowMenu(menuData, followTarget);
        isShow = true;
    }

    public void HideMenu(bool cleanup)
    {
        if (!isShow) return;
        _impl.HideMenu(cleanup);
        isShow = false;
    }
}
