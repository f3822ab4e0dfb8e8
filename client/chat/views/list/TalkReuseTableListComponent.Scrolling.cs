using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Scrolls to an end of the data or to a record.
public partial class TalkReuseTableListComponent
{
    /// <summary>
    /// The largest number of records by which the list scrolls by adding rows. For longer distances the rows are rebuilt.
    /// </summary>
    public const int SCROLL_COUNT = 5;

    private const float SpringStrength = 13;

    private Vector4 _viewLaidOutFor;

    private bool CanScroll => _initDone && scrollView != null && Count > 0 && GetActiveRenderCount() > 0;
    private Vector3 ViewSize => _panel!.worldCorners[2] - _panel.worldCorners[0];
    private float ContentHeight => WidgetMath.CalculateAbsoluteWidgetBounds(Transform).Size.Y;

    /// <summary>Rebuilds the rows around a record.</summary>
    public void MoveToIndex(int index)
    {
        if (index < 0 || index >= Count) return;
        if (!_initDone) Init();
        RenderItemsFromDataIndex(index);
    }

    public void ScrollToTail()
    {
        if (!_dataInvalid) ScrollToTailModified();
    }

    public void ScrollToTailModified()
    {
        if (!CanScroll) return;
        if (Count - GetTailRenderer()!.index > SCROLL_COUNT)
        {
            RenderItemsToDataTail();
            ResetScrollView(WidgetPivot.Top);
        }
        while (GetTailRenderer()!.index < Count - 1) RenderNextItem();
        // If the rows are ordered upward, the last one is at the top.
        SpringScrollView(ViewSize.Y < ContentHeight && direction == TableDirection.Down ? WidgetPivot.Bottom : WidgetPivot.Top);
    }

    public void ScrollToFront()
    {
        if (!CanScroll || _dataInvalid) return;
        if (RenderFront()) ResetScrollView(WidgetPivot.Bottom);
        SpringScrollView(CanContentFillView() ? WidgetPivot.Bottom : WidgetPivot.Top);
    }

    /// <summary>Shows the first record at once, and makes its position the home position of the scroll view.</summary>
    public void ScrollToFrontModified()
    {
        if (!CanScroll) return;
        RenderFront();
        ResetScrollView(WidgetPivot.Bottom);
        scrollView!.HomePosition = scrollView.Transform.LocalPosition;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_panel == null || _panel.ViewArea == _viewLaidOutFor) return;
        _viewLaidOutFor = _panel.ViewArea;
        if (CanScroll) FollowView();
    }

    /// <summary>
    /// Updates the layout after the view was resized: a short conversation starts at the top, and a long one fills the view.
    /// </summary>
    private void FollowView()
    {
        bool isHome = scrollView!.HomePosition.Near(scrollView.Transform.LocalPosition);
        scrollView.InvalidateBounds();
        if (ContentHeight < ViewSize.Y) scrollView.SetDragAmount(0, 0, false);
        else scrollView.RestrictWithinBounds(true);
        if (isHome) scrollView.HomePosition = scrollView.Transform.LocalPosition;
    }

    /// <returns>True if the rows were rebuilt.</returns>
    private bool RenderFront()
    {
        bool isFar = GetHeadRenderer()!.index > SCROLL_COUNT;
        if (isFar) RenderItemsFromDataFront();
        while (GetHeadRenderer()!.index > 0) RenderPrevItem();
        return isFar;
    }

    private void ResetScrollView(WidgetPivot shown)
    {
        if (scrollView == null) return;
        scrollView.InvalidateBounds();
        var offset = shown.Offset();
        bool isTurned = !TableHorizontal && direction == TableDirection.Up && ContentHeight < ViewSize.Y;
        scrollView.SetDragAmount(offset.X, isTurned ? offset.Y : 1 - offset.Y, false);
    }

    // Shows the end of the records if they fill the view, else their start. The pivot has no effect.
    private void AutoResetScrollView(WidgetPivot pivot) =>
        ResetScrollView(ViewSize.Y < ContentHeight ? WidgetPivot.Bottom : WidgetPivot.Top);

    private bool CanContentFillView()
    {
        var content = WidgetMath.CalculateAbsoluteWidgetBounds(scrollView!.Transform).Size;
        return content.Y > ViewSize.Y || content.X > ViewSize.X;
    }

    private void SpringScrollView(WidgetPivot shown)
    {
        var content = WidgetMath.CalculateRelativeWidgetBounds(_panel!.Transform, Transform);
        var view = _panel.ShownArea;
        float way = shown == WidgetPivot.Bottom ? view.Y - view.W / 2 - content.Min.Y : view.Y + view.W / 2 - content.Max.Y;
        var now = scrollView!.Transform.LocalPosition;
        SpringPanel.Begin(_panel.SceneObject, new Vector3(0, MathF.Round(now.Y + way), now.Z), SpringStrength);
    }
}
