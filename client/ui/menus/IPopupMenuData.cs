namespace Cinderhold;

/// <summary>Describes the thing that a menu is opened for.</summary>
public interface IPopupMenuData
{
    int menuType { get; }
}
