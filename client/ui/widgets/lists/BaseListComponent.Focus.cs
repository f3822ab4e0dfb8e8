using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The focused row, which is the row nearest to a point of the panel, and the movements that bring a row to that point.
public partial class BaseListComponent
{
    public delegate void OnFocusedItemChanged(int index, object? data);
    public delegate void OnItemFocused(int index, object? data);

    /// <summary>Whether the list moves to the focused row after a drag and selects that row.</summary>
    public bool focusWhenDragFinish;

    /// <summary>The focus point; null for the center of the panel.</summary>
    public Transform? customCenter;

    private bool _forceFoucs;

    /// <summary>Raised when another row is nearest to the focus point while the panel moves.</summary>
    public event OnFocusedItemChanged? onFocusedItemChanged;

    /// <summary>Raised when the panel has stopped at a focused row.</summary>
    public event OnItemFocused? onItemFocused;

    public int focusedIndex { get; set; }

    public void MoveToIndex(int index, bool selected, bool instant, bool triggerFocus) =>
        MoveTo(index, selected, instant, triggerFocus, restrict: true);

    public void MoveToIndexWithoutRestrict(int index, bool selected, bool instant, bool triggerFocus) =>
        MoveTo(index, selected, instant, triggerFocus, restrict: false);

    public void ResetScroll()
    {
        if (scrollView != null) scrollView.ResetPosition();
    }

    public bool CanContentFillView()
    {
        var content = WidgetMath.CalculateAbsoluteWidgetBounds(scrollView!.Transform).Size;
        var corners = scrollView.panel.worldCorners;
        var view = Vector3.Abs(corners[2] - corners[0]);
        return content.Y > view.Y || content.X > view.X;
    }

    /// <summary>Scrolls the content smoothly to the bottom for <see cref="WidgetPivot.Bottom"/>, otherwise to the top.</summary>
    public void SpringScrollView(WidgetPivot pivot)
    {
        var panel = scrollView!.panel;
        // The list may be a parent of its scroll view, beside a frame that does not scroll.
        var rows = Transform.IsChildOf(panel.Transform) ? Transform : panel.Transform;
        var content = WidgetMath.CalculateRelativeWidgetBounds(panel.Transform, rows);
        var clip = panel.ShownArea;
        Vector2 middle = new(clip.X, clip.Y), half = new Vector2(clip.Z, clip.W) / 2, size = content.Size.XY();
        var corner = pivot == WidgetPivot.Bottom ? middle - half : middle + half - size;
        var way = WidgetMath.ConstrainRect(content.Min.XY(), content.Max.XY(), corner, corner + size);
        var place = scrollView.Transform.LocalPosition;
        SpringPanel.Begin(panel.SceneObject, new Vector3(0, MathF.Round(way.Y + place.Y), place.Z), 13);
    }

    public void ScrollToFront()
    {
        if (_initDone && !m_dataInvalid && scrollView != null)
            SpringScrollView(CanContentFillView() ? WidgetPivot.Bottom : WidgetPivot.Top);
    }

    public void ScrollToTail()
    {
        if (DataCount > 0) ScrollToFront();
    }

    private void MoveTo(int index, bool selected, bool instant, bool triggerFocus, bool restrict)
    {
        if (scrollView == null)
        {
            D.error("Calling MoveToIndex need ScrollView component");
            return;
        }
        if (GetItemRendererAt(index) is not { } row) return;
        scrollView.CancelDelayResetPosition();
        var panel = scrollView.panel.Transform;
        var way = panel.InverseTransformPoint(CalcFocusedCenter()) - panel.InverseTransformPoint(row.center);
        if (!scrollView.ScrollsAcross) way.X = 0;
        if (!scrollView.ScrollsUpAndDown) way.Y = 0;
        if (instant)
        {
            scrollView.MoveRelative(way);
            focusedIndex = index;
            if (restrict && scrollView.StopsAtEnds) scrollView.RestrictWithinBounds(true);
            if (triggerFocus) TriggerFocusEvent();
        }
        else SpringPanel.Begin(panel.SceneObject, panel.LocalPosition + way, 5).onFinished = triggerFocus ? TriggerFocusEvent : null;
        if (selected) SelectIndex(index, true);
    }

    private Vector3 CalcFocusedCenter()
    {
        if (customCenter != null) return customCenter.Position;
        if (scrollView == null) return Vector3.Zero;
        var corners = scrollView.panel.worldCorners;
        return (corners[0] + corners[2]) / 2;
    }

    private int CalcFocusedIndex(float factor)
    {
        var shown = _renderers.Count(static row => row.data != null);
        if (shown == 0) return -1;
        var panel = scrollView!.panel.Transform;
        var isVertical = scrollView.movement == ScrollMovement.Vertical;
        if (!isVertical && scrollView.movement != ScrollMovement.Horizontal) throw new NotImplementedException();
        var focus = Along(panel.InverseTransformPoint(CalcFocusedCenter()).XY());
        for (var i = 0; i < shown; i++)
        {
            if (_renderers[i].data == null) continue;
            int half = Along(GetItemRendererSizeAt(i) * 0.5f * factor),
                middle = Along(panel.InverseTransformPoint(_renderers[i].center).XY());
            int low = middle - half, high = middle + half;
            if (i == 0 && (isVertical ? high < focus : focus < high)) return i;
            if (i == shown - 1 && (isVertical ? low >= focus : low <= focus)) return i;
            if (low <= focus && focus < high) return i;
        }
        return -1;

        int Along(Vector2 point) => (int)(isVertical ? point.Y : point.X);
    }

    private void OnMove(Panel panel)
    {
        if (onFocusedItemChanged == null && onItemFocused == null && !focusWhenDragFinish) return;
        var index = CalcFocusedIndex(1);
        if (index < 0 || index == focusedIndex) return;
        focusedIndex = index;
        onFocusedItemChanged?.Invoke(index, _renderers[index].data);
    }

    private void OnMomentumMove()
    {
        if (!focusWhenDragFinish || scrollView!.movement is not (ScrollMovement.Horizontal or ScrollMovement.Vertical)) return;
        var momentum = scrollView.GlideLeft;
        var step =
            scrollView.Transform.InverseTransformVector(WidgetMath.SpringDampen(ref momentum, scrollView.Friction, Time.UnscaledDeltaTime));
        var least = 0.3f * GetItemRendererSizeAt(focusedIndex);
        if (scrollView.movement == ScrollMovement.Vertical ? step.Y < least.Y : step.X < least.X) TriggerFocusEvent();
    }

    private void TriggerFocusEvent()
    {
        var index = CalcFocusedIndex(1);
        var isChanged = index != focusedIndex;
        focusedIndex = index;
        if (GetItemRendererAt(index) is { } row && onItemFocused != null && (isChanged || _forceFoucs))
        {
            _forceFoucs = false;
            onItemFocused(row.index, row.data);
        }
        if (focusWhenDragFinish && focusedIndex != -1) MoveToIndex(focusedIndex, selected: true, instant: false, triggerFocus: false);
    }

    private void OnCenterChild(SceneObject? centered)
    {
        if (GetItemRendererBySceneObject(centered) is { data: not null } row) SelectIndex(row.index, true);
    }
}
