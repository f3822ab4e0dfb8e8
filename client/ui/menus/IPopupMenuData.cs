namespace Cinderhold;

/// <summary>What a menu is opened for.</summary>
public interface IPopupMenuData
{
    int menuType { get; }
}
