using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

public enum GridArrangement
{
    /// <summary>Rows that fill from left to right, one below the other.</summary>
    Horizontal,
    /// <summary>Columns that fill from top to bottom, side by side.</summary>
    Vertical,
}

/// <summary>Lays its children out in cells of one size.</summary>
public class Grid : WidgetContainer
{
    public delegate void RepositionCall();

    private bool _isDue = true;

    public GridArrangement arrangement;
    public ChildSorting sorting;
    /// <summary>The point of the whole grid that lies on its object's place.</summary>
    public WidgetPivot pivot;
    /// <summary>Cells in a row or column; 0 puts all in one.</summary>
    public int CellsInLine;
    public float cellWidth = 200, cellHeight = 200;
    /// <summary>Children glide to their places.</summary>
    public bool GlidesIntoPlace;
    /// <summary>Children that are switched off take no cell.</summary>
    public bool hideInactive = true;
    /// <summary>Moves the grid until its panel shows it.</summary>
    public bool StaysInView;

    /// <summary>Told after the children were laid out.</summary>
    public event RepositionCall? onReposition;
    /// <summary>The order for <see cref="ChildSorting.Custom"/>.</summary>
    public Comparison<Transform>? onCustomSort;

    /// <summary>Set to true, it lays the children out in the next frame.</summary>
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

    /// <summary>Lays the children out now.</summary>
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
        // Cells are counted from the upper left one; a pivot elsewhere moves all alike.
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
        // The first time all stand where they belong at once.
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
