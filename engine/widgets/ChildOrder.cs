using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The order in which a container arranges its children.</summary>
public enum ChildSorting
{
    /// <summary>The order in the object tree.</summary>
    None,
    Alphabetic,
    /// <summary>From left to right.</summary>
    Horizontal,
    /// <summary>From top to bottom.</summary>
    Vertical,
    /// <summary>By the comparison that is set on the container.</summary>
    Custom,
}

/// <summary>Lists the children of containers in the requested order.</summary>
public static class ChildOrder
{
    public static int ByName(Transform a, Transform b) => string.CompareOrdinal(a.Name, b.Name);
    public static int Horizontally(Transform a, Transform b) => a.LocalPosition.X.CompareTo(b.LocalPosition.X);
    public static int Vertically(Transform a, Transform b) => b.LocalPosition.Y.CompareTo(a.LocalPosition.Y);

    internal static List<Transform> List(Transform parent, bool hideInactive, ChildSorting sorting, Comparison<Transform>? custom)
    {
        var children = new List<Transform>(parent.ChildCount);
        foreach (var child in parent.Children)
            if (!hideInactive || child.SceneObject.ActiveSelf) children.Add(child);
        Comparison<Transform>? comparison = sorting switch
        {
            ChildSorting.None => null,
            ChildSorting.Horizontal => Horizontally,
            ChildSorting.Vertical => Vertically,
            ChildSorting.Custom => custom ?? ByName,
            _ => ByName,
        };
        if (comparison != null) SortKeepingEquals(children, comparison);
        return children;
    }

    // Children with equal positions or names keep their order, so that rows never swap by themselves.
    private static void SortKeepingEquals(List<Transform> children, Comparison<Transform> comparison)
    {
        for (int i = 1; i < children.Count; i++)
        {
            var child = children[i];
            int at = i;
            for (; at > 0 && comparison(children[at - 1], child) > 0; at--) children[at] = children[at - 1];
            children[at] = child;
        }
    }
}
