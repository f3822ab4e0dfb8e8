using System.Numerics;

namespace Cinderhold;

/// <summary>What one item of a menu shows, and where.</summary>
public interface IPopupMenuItemData
{
    int type { get; }
    string id { get; set; }
    bool interactive { get; set; }
    /// <summary>In the menu.</summary>
    Vector3 position { get; set; }
    IPopupMenuItemAnimation[]? animations { get; set; }
    /// <summary>Makes items of this type.</summary>
    IPopupMenuItemFactory factory { get; }
    int priority { get; }
    int index { get; set; }
    int total { get; set; }
}
