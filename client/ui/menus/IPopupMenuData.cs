namespace Cinderhold;

/// <summary>Describes the object for which a menu is opened.</summary>
public interface IPopupMenuData
{
    int menuType { get; }
}
