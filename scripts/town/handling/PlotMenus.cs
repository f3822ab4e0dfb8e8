/*
 * Pairs the popup menu with its frame of texts; a frame exists exactly while the menu counts as
 * visible.
 */
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Shows the town's menu at a selected plot.</summary>
public sealed class PlotMenus(AbstractPopupMenu menu) : IPopupMenuFacade
{
    private AbstractPopupMenu _menu = menu;
    private PlotMenuFrame? _frame;

    public bool active => true;
    public bool visible => _frame != null;

    public void RegistPopupMenuAgent(AbstractPopupMenu agent) => _menu = agent;

    public void ShowMenu(IPopupMenuData menuData, Transform followTarget)
    {
        _frame = new PlotMenuFrame((Selection)menuData, followTarget);
        _menu.Show(menuData, _frame.Items);
    }

    public void HideMenu(bool cleanup)
    {
        // The buttons are hidden before the frame that holds them is closed. Needs an earlier
        // ShowMenu, as there is no frame otherwise.
        _menu.Hide();
        _frame!.Close();
        _frame = null;
    }
}
