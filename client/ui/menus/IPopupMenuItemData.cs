using System.Numerics;

namespace Cinderhold;

/// <summary>The contents and the place of one menu item.</summary>
public interface IPopupMenuItemData
{
    int type { get; }
    string id { get; set; }
    bool interactive { get; set; }
    /// <summary>The item's place in its menu.</summary>
    Vector3 position { get; set; }
    IPopupMenuItemAnimation[]? animations { get; set; }
    /// <summary>The factory that makes items of this type.</summary>
    IPopupMenuItemFactory factory { get; }
    int priority { get; }
    int index { get; set; }
    int total { get; set; }
}
