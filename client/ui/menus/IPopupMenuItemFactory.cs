namespace Cinderhold;

/// <summary>Makes and ends the items of one type.</summary>
public interface IPopupMenuItemFactory
{
    IPopupMenuItem CreateMenuItem();
    void DestroyMenuItem(IPopupMenuItem item);
}
