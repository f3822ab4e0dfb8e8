namespace Cinderhold;

/// <summary>Makes and destroys the menu items of one type.</summary>
public interface IPopupMenuItemFactory
{
    IPopupMenuItem CreateMenuItem();
    void DestroyMenuItem(IPopupMenuItem item);
}
