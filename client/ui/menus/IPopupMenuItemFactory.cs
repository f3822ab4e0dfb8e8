namespace Cinderhold;

/// <summary>Creates and destroys the menu items of one type.</summary>
public interface IPopupMenuItemFactory
{
    IPopupMenuItem CreateMenuItem();
    void DestroyMenuItem(IPopupMenuItem item);
}
