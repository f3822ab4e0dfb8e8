/*
 * Divides a panel's length evenly among splitNum cells and reuses the grid's existing children for
 * them. SetTabItem checks the preconditions and then calls CreateTabItem, which relies on them.
 * Afterwards TabItemGoDic maps the keys 0 to splitNum - 1 to the active cells.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Fills a grid with cells of equal size, which share the length of a panel.</summary>
public class TabContentSplit : Component
{
    public enum Arrangement { Horizontal = 1, Vertical = 2 }

    public Arrangement direction = Arrangement.Horizontal;
    public Grid? grid;
    public SceneObject? tabItemTemplate;
    public int panelWidth = 1080, panelHeight = 1920;

    /// <summary>The gap in each cell.</summary>
    public int interval = 20;

    public int splitNum = 1;

    /// <summary>
    /// Holds idle children just while CreateTabItem runs; it is empty between calls.
    /// </summary>
    private readonly Stack<SceneObject> caches = new();
    private readonly Dictionary<int, SceneObject> tabItemGoDic = [];

    public Dictionary<int, SceneObject> TabItemGoDic => tabItemGoDic;

    public void SetTabItem()
    {
        if (grid == null) grid = GetComponent<Grid>();
        if (grid == null) D.error("Grid组件不能为null");
        else if (tabItemTemplate == null) D.error("Tab项对象不能为null");
        else if (splitNum < 1) D.error("Tab项数量必须大于等于1");
        else CreateTabItem();
    }

    /// <summary>
    /// Needs a grid, a template and a splitNum of at least 1, since it divides by splitNum. With
    /// 1080 across 4 cells, each cell is 270 long and its widget 250 wide after the interval of 20.
    /// </summary>
    public void CreateTabItem()
    {
        var cellLength =
            (direction switch { Arrangement.Horizontal => panelWidth, Arrangement.Vertical => panelHeight, _ => 0 }) / splitNum;
        tabItemGoDic.Clear();
        // All children are switched off first, so those not reused stay in the grid but hidden:
        // going from 5 cells to 3 leaves 2 inactive.
        foreach (var child in UITools.GetAllChild(grid!.Transform))
        {
            child.SceneObject.SetActive(false);
            caches.Push(child.SceneObject);
        }
        grid.cellWidth = cellLength;
        for (var key = 0; key < splitNum; key++)
        {
            var cell = tabItemGoDic[key] = caches.TryPop(out var idle) ? idle : Copy(tabItemTemplate!);
            WidgetMath.AddChildWithoutCreate(grid.SceneObject, cell);
            // Reused cells are returned in reverse order, and the grid arranges its cells by their sibling order.
            cell.Transform.SetAsLastSibling();
            cell.SetActive(true);
            SetTabItemWidgetSize(cell, cellLength);
        }
        // The leftovers are still children of the grid, and the next call collects them again.
        // Keeping them here too would hand out the same object twice.
        caches.Clear();
        grid.Reposition();
    }

    public void SetTabItemWidgetSize(SceneObject cell, int cellLength)
    {
        if (cell.GetComponent<Widget>() is not { } widget) return;
        (widget.width, widget.ColliderFollowsSize) = (cellLength - interval, true);
        // The collider has to follow the new width, so this comes after the assignment.
        widget.ResizeCollider();
    }
}
