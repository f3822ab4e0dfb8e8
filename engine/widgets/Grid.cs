using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

public enum GridArrangement
{
    /// <summary>Fills rows from left to right, one below the other.</summary>
    Horizontal,
    /// <summary>Fills columns from top to bottom, side by side.</summary>
    Vertical,
}

/// <summary>Arranges its children in cells of equal size.</summary>
public class Grid : WidgetContainer
{
    public delegate void RepositionCall();

    private bool _isDue = true;

    public GridArrangement arrangement;
    public ChildSorting sorting;
    /// <summary>The point of the grid that lies at the object's position.</summary>
    public WidgetPivot pivot;
    /// <summary>The number of cells in a row or column; 0 puts all into one.</summary>
    public int CellsInLine;
    public float cellWidth = 200, cellHeight = 200;
    /// <summary>Whether the children move to their positions smoothly.</summary>
    public bool GlidesIntoPlace;
    /// <summary>Whether inactive children are skipped.</summary>
    public bool hideInactive = true;
    /// <summary>Whether the grid is moved so that it is visible in its panel.</summary>
    public bool StaysInView;

    /// <summary>Raised after the children were arranged.</summary>
    public event RepositionCall? onReposition;
    /// <summary>The comparison for <see cref="ChildSorting.Custom"/>.</summary>
    public Comparison<Transform>? onCustomSort;

    /// <summary>Setting it to true arranges the children in the next frame.</summary>
    public bool repositionNow
    {
        set
        {
            if (!value) return;
            _isDue = true;
            Enabled = true;
        }
    }

    public List<Transform> GetChildList() => ChildOrder.List(Transform, hideInactive, sorting, onCustomSort);

    /// <summary>Arranges the children now.</summary>
    public virtual void Reposition()
    {
        _isDue = false;
        ResetPosition(GetChildList());
        if (StaysInView) ConstrainWithinPanel();
        onReposition?.Invoke();
    }

    public void ConstrainWithinPanel()
    {
        if (GetComponentInParent<Panel>() is not { } panel) return;
        panel.ConstrainTargetToBounds(Transform, immediate: true);
        panel.GetComponent<ScrollView>()?.UpdateScrollbars(true);
    }

    protected virtual void ResetPosition(List<Transform> children)
    {
        int perLine = CellsInLine > 0 ? CellsInLine : Math.Max(1, children.Count);
        int lines = (children.Count + perLine - 1) / perLine, longest = Math.Min(children.Count, perLine);
        var (columns, rows) = arrangement == GridArrangement.Horizontal ? (longest, lines) : (lines, longest);
        // Cells are counted from the upper left one; the pivot then moves all children.
        var from = pivot.Offset();
        float left = -from.X * Math.Max(0, columns - 1) * cellWidth, top = (1 - from.Y) * Math.Max(0, rows - 1) * cellHeight;
        for (int i = 0; i < children.Count; i++)
        {
            int line = i / perLine, place = i % perLine;
            var (column, row) = arrangement == GridArrangement.Horizontal ? (place, line) : (line, place);
            var child = children[i];
            var target = new Vector3(left + column * cellWidth, top - row * cellHeight, child.LocalPosition.Z);
            if (GlidesIntoPlace && Vector3.DistanceSquared(child.LocalPosition, target) >= 0.01f) SpringPosition.Begin(child.SceneObject, target, 15);
            else child.LocalPosition = target;
        }
    }

    private void OnFirstFrame()
    {
        // The first arrangement is never animated.
        bool animate = GlidesIntoPlace;
        GlidesIntoPlace = false;
        if (_isDue) Reposition();
        GlidesIntoPlace = animate;
        Enabled = false;
    }

    private void OnFrame()
    {
        if (_isDue) Reposition();
        Enabled = false;
    }
}
