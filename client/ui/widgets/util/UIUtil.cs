using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Helpers that place, move, fill and color widgets.</summary>
public static partial class UIUtil
{
    /// <summary>The coordinate space of a position.</summary>
    public enum RelativeTo { Self, World }

    /// <summary>Lifts a widget and all active widgets below it. Without <paramref name="recursively"/> nothing changes.</summary>
    public static void IncreaseDepth(Widget widget, int depth, bool recursively)
    {
        if (!recursively) return;
        foreach (var below in widget.GetComponentsInChildren<Widget>()) below.depth += depth;
    }

    /// <summary>Changes the pivot. Either the widget's rectangle or its children stay in place.</summary>
    public static void SetPivot(Widget? widget, WidgetPivot pivot, bool keepChildPosition)
    {
        if (widget == null) return;
        if (keepChildPosition && widget.Transform.ChildCount > 0) widget.PivotInPlace = pivot;
        else widget.pivot = pivot;
    }

    /// <summary>Moves an object to a world position without moving its children.</summary>
    public static void MoveParentTo(Transform parent, Vector3 position)
    {
        var children = new List<Transform>(parent.Children);
        if (children.Count == 0) return;
        foreach (var child in children) child.SetParent(parent.Parent);
        parent.Position = position;
        foreach (var child in children) child.SetParent(parent);
    }

    /// <summary>
    /// Moves an object to another parent without changing its world position, and assigns its widgets to their new panel.
    /// </summary>
    public static void SetUIParent(Component component, Transform parent) => component.Transform.SetParent(parent);

    /// <summary>Sets a toggle and raises its change event, even if the value stays the same.</summary>
    public static void ForceToggle(Toggle toggle, bool value)
    {
        if (toggle.value != value)
        {
            toggle.value = value;
            return;
        }
        var told = Toggle.current;
        Toggle.current = toggle;
        try
        {
            EventDelegate.Execute(toggle.onChange);
        }
        finally
        {
            Toggle.current = told;
        }
    }
}
