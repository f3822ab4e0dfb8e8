using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Shows a long or endless list with only a few children. A child that leaves the view at one end is moved to the other end, where
/// it shows another item.
/// </summary>
public class WrapContent : WidgetContainer
{
    /// <param name="child">The child that must show the item.</param>
    /// <param name="wrapIndex">The index of the child.</param>
    /// <param name="realIndex">The index of the item. In vertical lists it counts down from 0, in horizontal ones up.</param>
    public delegate void ItemCall(SceneObject child, int wrapIndex, int realIndex);

    private readonly List<Transform> _children = [];
    private Panel? _panel;
    private ScrollView? _scrollView;

    /// <summary>The distance between two children.</summary>
    public int RowSize = 100;
    /// <summary>Whether children outside of the view are deactivated.</summary>
    public bool HidesRowsOutOfView = true;
    /// <summary>The first and the last item; equal ones set no limit.</summary>
    public int FirstIndex, LastIndex;
    public bool hideInactive;

    /// <summary>Fills a child with another item.</summary>
    public ItemCall? RowPlaced;

    /// <summary>Sorts the children by their positions in the scrolling direction.</summary>
    public void SortByScrollMovement()
    {
        if (!FindScrollView()) return;
        ListChildren(IsHorizontal ? ChildSorting.Horizontal : ChildSorting.Vertical);
    }

    /// <summary>Arranges the children from the first item on.</summary>
    public void ResetChildPositions()
    {
        for (int i = 0; i < _children.Count; i++)
        {
            _children[i].LocalPosition = IsHorizontal ? new(i * RowSize, 0, 0) : new(0, -i * RowSize, 0);
            UpdateItem(_children[i], i);
        }
    }

    /// <summary>Moves children that have left the view to the other end.</summary>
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
                // After a jump of the view, the child may be several lengths behind.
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
        // The children reveal the length of the list only at its ends, where scrolling has to stop.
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
