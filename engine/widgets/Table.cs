using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

public enum TableDirection { Down, Up }

/// <summary>Arranges its children in rows and columns whose sizes depend on their content.</summary>
public class Table : WidgetContainer
{
    public delegate void RepositionCall();

    /// <summary>The number of cells in a row; 0 puts all into one.</summary>
    public int ColumnCount;
    public TableDirection direction;
    public ChildSorting sorting;
    /// <summary>The point of the table that lies at the object's position.</summary>
    public WidgetPivot pivot;
    /// <summary>The alignment of a child in a larger cell.</summary>
    public WidgetPivot cellAlignment;
    public bool hideInactive = true;
    /// <summary>Whether the table is moved so that it is visible in its panel.</summary>
    public bool StaysInView;
    /// <summary>The margin on each side of a cell.</summary>
    public Vector2 padding;

    public event RepositionCall? onReposition;
    public Comparison<Transform>? onCustomSort;

    protected bool IsDue { get; set; } = true;
    protected bool IsInitialized { get; set; }
    /// <summary>The panel that draws the table.</summary>
    protected Panel? ShowingPanel { get; private set; }

    /// <summary>Setting it to true arranges the children in the next frame.</summary>
    public bool repositionNow
    {
        set
        {
            if (!value) return;
            IsDue = true;
            Enabled = true;
        }
    }

    public List<Transform> GetChildList() => ChildOrder.List(Transform, hideInactive, sorting, onCustomSort);

    /// <summary>Arranges the children now.</summary>
    public virtual void Reposition()
    {
        if (!IsInitialized && SceneObject.ActiveInHierarchy) Init();
        IsDue = false;
        var children = GetChildList();
        if (children.Count > 0) RepositionVariableSize(children);
        if (StaysInView) ConstrainWithinPanel();
        RaiseReposition();
    }

    protected virtual void Init()
    {
        IsInitialized = true;
        ShowingPanel = GetComponentInParent<Panel>();
    }

    protected void RaiseReposition() => onReposition?.Invoke();

    protected void ConstrainWithinPanel()
    {
        if (ShowingPanel == null) return;
        ShowingPanel.ConstrainTargetToBounds(Transform, immediate: true);
        ShowingPanel.GetComponent<ScrollView>()?.UpdateScrollbars(true);
    }

    protected virtual void RepositionVariableSize(List<Transform> children)
    {
        int perRow = ColumnCount > 0 ? ColumnCount : children.Count, rows = (children.Count + perRow - 1) / perRow;
        var bounds = new Bounds[children.Count];
        Span<float> widths = new float[perRow], heights = new float[rows];
        for (int i = 0; i < children.Count; i++)
        {
            var own = WidgetMath.CalculateRelativeWidgetBounds(children[i], considerInactive: !hideInactive);
            var scale = children[i].LocalScale;
            bounds[i].SetMinMax(own.Min * scale, own.Max * scale);
            widths[i % perRow] = MathF.Max(widths[i % perRow], bounds[i].Size.X);
            heights[i / perRow] = MathF.Max(heights[i / perRow], bounds[i].Size.Y);
        }

        float tableWidth = 2 * padding.X * perRow, tableHeight = 2 * padding.Y * rows;
        foreach (float width in widths) tableWidth += width;
        foreach (float height in heights) tableHeight += height;
        Vector2 from = pivot.Offset(), within = cellAlignment.Offset();
        // Starts at the upper left corner, or at the lower left one when rows go upwards.
        float left = -from.X * tableWidth, x = left;
        float y = direction == TableDirection.Down ? (1 - from.Y) * tableHeight : -from.Y * tableHeight;
        for (int i = 0; i < children.Count; i++)
        {
            var (box, child) = (bounds[i], children[i]);
            float width = widths[i % perRow], height = heights[i / perRow];
            float low = direction == TableDirection.Down ? y - padding.Y - height : y + padding.Y;
            child.LocalPosition = new(
                x + padding.X + (width - box.Size.X) * within.X - box.Min.X,
                low + (height - box.Size.Y) * within.Y - box.Min.Y,
                child.LocalPosition.Z);
            x += width + 2 * padding.X;
            if ((i + 1) % perRow != 0) continue;
            x = left;
            y += (height + 2 * padding.Y) * (direction == TableDirection.Down ? -1 : 1);
        }
    }

    private void OnFirstFrame() => OnFrame();

    private void OnFrame()
    {
        if (IsDue) Reposition();
        Enabled = false;
    }
}
