using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Small services around widgets: where they are, what they show, how they are moved and colored.</summary>
public static partial class UIUtil
{
    /// <summary>Which space a point is told in.</summary>
    public enum RelativeTo { Self, World }

    /// <summary>Lifts a widget and all active ones below it. Without <paramref name="recursively"/> nothing changes.</summary>
    public static void IncreaseDepth(Widget widget, int depth, bool recursively)
    {
        if (!recursively) return;
        foreach (var below in widget.GetComponentsInChildren<Widget>()) below.depth += depth;
    }

    /// <summary>Changes the pivot; the rectangle stays in place, or instead the children do.</summary>
    public static void SetPivot(Widget? widget, WidgetPivot pivot, bool keepChildPosition)
    {
        if (widget == null) return;
        if (keepChildPosition && widget.Transform.ChildCount > 0) widget.PivotInPlace = pivot;
        else widget.pivot = pivot;
    }

    /// <summary>Moves an object to a place in the world and leaves its children where they are.</summary>
    public static void MoveParentTo(Transform parent, Vector3 position)
    {
        var children = new List<Transform>(parent.Children);
        if (children.Count == 0) return;
        foreach (var child in children) child.SetParent(parent.Parent);
        parent.Position = position;
        foreach (var child in children) child.SetParent(parent);
    }

    /// <summary>Hangs an object under another one, where it stays as it is in the world. Its widgets find their new panel.</summary>
    public static void SetUIParent(Component component, Transform parent) => component.Transform.SetParent(parent);

    /// <summary>Sets a toggle and calls who listens to it, even if it has the value already.</summary>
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
