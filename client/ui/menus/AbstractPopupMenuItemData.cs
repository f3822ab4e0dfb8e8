/*
 * Carries what a menu needs to create, place, name and order one item, including the factory that
 * goes with it.
 */
using System;
using System.Numerics;

namespace Cinderhold;

/// <summary>The base of the item data in scripts. It sorts by priority, the highest first.</summary>
public abstract class AbstractPopupMenuItemData : IPopupMenuItemData, IComparable<AbstractPopupMenuItemData>
{
    protected AbstractPopupMenuItemData()
    {
    }

    protected AbstractPopupMenuItemData(Vector3 defaultPosition, IPopupMenuItemAnimation[]? animations) =>
        (position, this.animations) = (defaultPosition, animations);

    public abstract int type { get; }
    public virtual string id { get; set; } = "";
    public virtual bool interactive { get; set; }
    public abstract IPopupMenuItemFactory factory { get; }
    public Vector3 position { get; set; }
    /// <summary>
    /// If this is null, the item's play methods that take an index return false.
    /// </summary>
    public IPopupMenuItemAnimation[]? animations { get; set; }
    public int priority { get; set; }
    public int index { get; set; }
    public int total { get; set; }

    /// <summary>
    /// The operands are swapped for descending order: priority 5 against 2 compares 2 with 5, which
    /// is negative, so 5 comes first.
    /// </summary>
    public int CompareTo(AbstractPopupMenuItemData? other) => other == null ? -1 : other.priority.CompareTo(priority);
}
