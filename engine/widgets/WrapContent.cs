using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Shows a long or endless row of things with a few children: one that scrolls out at one end comes back at the other,
/// as the next item.
/// </summary>
public class WrapContent : WidgetContainer
{
    /// <param name="child">The child that is to show an item.</param>
    /// <param name="wrapIndex">Its place among the children.</param>
    /// <param name="realIndex">The item: rows count down from 0 and up, columns to the right.</param>
    public delegate void ItemCall(SceneObject child, int wrapIndex, int realIndex);

    private readonly List<Transform> _children = [];
    private Panel? _panel;
    private ScrollView? _scrollView;

    /// <summary>From one child to the next.</summary>
    public int RowSize = 100;
    /// <summary>Switches children off that are out of view.</summary>
    public bool HidesRowsOutOfView = true;
    /// <summary>The first and last item; equal ones set no limit.</summary>
    public int FirstIndex, LastIndex;
    public bool hideInactive;

    /// <summary>Fills a child in for another item.</summary>
    public ItemCall? RowPlaced;

    /// <summary>Takes the children in the order in which they lie along the way of scrolling.</summary>
    public void SortByScrollMovement()
    {
        if (!FindScrollView()) return;
        ListChildren(IsHorizontal ? ChildSorting.Horizontal : ChildSorting.Vertical);
    }

    /// <summary>Lines the children up from the first item on.</summary>
    public void ResetChildPositions()
    {
        for (int i = 0; i < _children.Count; i++)
        {
            _children[i].LocalPosition = IsHorizontal ? new(i * RowSize, 0, 0) : new(0, -i * RowSize, 0);
            UpdateItem(_children[i], i);
        }
    }

    /// <summary>Moves children that left the view to the other end.</summary>
    public void Wrap()
    {
        if (_panel == null || _children.Count == 0) return;
        float extent = RowSize * _children.Count / 2f;
        var corners = _panel.worldCorners;
        var center = (Transform.InverseTransformPoint(corners[0]) + Transform.InverseTransformPoint(corners[2])) / 2;
        var halfView = _panel.GetViewSize() / 2;
        bool allWithin = true;
        for (int i = 0; i < _children.Count; i++)
        {
            var child = _children[i];
            float distance = IsHorizontal ? child.LocalPosition.X - center.X : child.LocalPosition.Y - center.Y;
            if (MathF.Abs(distance) > extent)
            {
                // A jump of the view may have left it several rounds behind.
                float step = 2 * extent * MathF.Round(distance / (2 * extent));
                var place = child.LocalPosition - (IsHorizontal ? new Vector3(step, 0, 0) : new Vector3(0, step, 0));
                if (FirstIndex == LastIndex || IndexAt(place) is var index && index >= FirstIndex && index <= LastIndex)
                {
                    child.LocalPosition = place;
                    UpdateItem(child, i);
                    distance -= step;
                }
                else allWithin = false;
            }
            if (HidesRowsOutOfView) child.SceneObject.SetActive(MathF.Abs(distance) < (IsHorizontal ? halfView.X : halfView.Y) + RowSize);
        }
        // The few children say how long the row is only at its ends; there the scroll view has to stop.
        if (_scrollView != null && !_scrollView.AreBoundsSet)
        {
            _scrollView.StopsAtEnds = !allWithin;
            _scrollView.InvalidateBounds();
        }
    }

    protected virtual void UpdateItem(Transform child, int index) => RowPlaced?.Invoke(child.SceneObject, index, IndexAt(child.LocalPosition));

    private bool IsHorizontal => _scrollView != null && _scrollView.movement == ScrollMovement.Horizontal;

    private int IndexAt(Vector3 place) => (int)MathF.Round((IsHorizontal ? place.X : place.Y) / RowSize);

    private void ListChildren(ChildSorting sorting)
    {
        _children.Clear();
        _children.AddRange(ChildOrder.List(Transform, hideInactive, sorting, null));
    }

    private bool FindScrollView()
    {
        if (_scrollView != null) return true;
        _panel = GetComponentInParent<Panel>();
        _scrollView = _panel == null ? null : _panel.GetComponent<ScrollView>();
        return _scrollView != null;
    }

    private void OnFirstFrame()
    {
        SortByScrollMovement();
        ResetChildPositions();
        Wrap();
        if (_panel != null) _panel.ViewMoved += PanelMoved;
    }

    private void OnObjectDestroyed()
    {
        if (_panel != null) _panel.ViewMoved -= PanelMoved;
    }

    private void PanelMoved(Panel panel) => Wrap();
}
