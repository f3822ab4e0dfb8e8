using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A list of rows with different sizes, which are reused for other records. Each row is measured when it gets its data, and placed
/// next to its neighbor. The displayed rows always belong to consecutive records, from the head (lowest index) to the tail.
/// </summary>
public partial class TalkReuseTableListComponent : ReuseAbtractListComponent
{
    private const int TowardHead = 1, TowardTail = -1;

    /// <summary>Whether the next validation rebuilds all rows.</summary>
    [NotAuthored] public bool IsForceRenderAll;

    private readonly Dictionary<IItemRenderer, bool> _visuableMap = [];

    /// <summary>Raised when a validation has rebuilt the rows from the last record.</summary>
    public event Action? onOverrideDataValidateComplete;

    private int Count => _data?.Count ?? 0;

    public IItemRenderer? FindItemFromData(object? record) => record == null ? null : GetRendererByData(record);

    public override void ValidateData()
    {
        if (!_initDone) Init();
        if (Count == 0 || !_dataInvalid)
        {
            RecyleAllRenders();
            return;
        }
        if (!IsForceRenderAll && GetHeadRenderer() is { } head && FindDataIndex(head.data!) is >= 0 and var index)
        {
            if (index != head.index) ReSetIndex(index, 1);
            if (TakeFillRequest()) Fill();
            return;
        }
        RenderItemsToDataTail();
        // The rows are valid from this point on, and a listener may scroll them.
        _dataInvalid = false;
        onOverrideDataValidateComplete?.Invoke();
    }

    public override void FillViewContent()
    {
        if (TakeFillRequest() && !_dataInvalid) Fill();
    }

    public override void Dispose()
    {
        _visuableMap.Clear();
        base.Dispose();
    }

    private bool TakeFillRequest()
    {
        if (!_shouldFillContent || !SceneObject.ActiveInHierarchy || !Enabled) return false;
        _shouldFillContent = false;
        return _panel != null && Count > 0 && GetActiveRenderCount() > 0;
    }

    private void Fill()
    {
        if ((FillBeforeHead() | FillAfterTail()) && scrollView != null) scrollView.InvalidateBounds();

        bool hasChanged = false;
        _noRenderItemInView = true;
        foreach (var row in _activedRendersList)
        {
            bool isInView = IsRendererInView(row);
            hasChanged |= isInView != _visuableMap.GetValueOrDefault(row);
            _visuableMap[row] = isInView;
            _noRenderItemInView &= !isInView;
        }
        if (hasChanged) onViewContentChanged?.Invoke();
    }

    private bool FillBeforeHead()
    {
        int before = GetHeadRenderer()!.index;
        while (GetHeadRenderer() is { index: > 0 } head && NeedsNeighbor(head, GetTailRenderer()!, TowardHead)) RenderPrevItem();
        return GetHeadRenderer()!.index != before;
    }

    private bool FillAfterTail()
    {
        int before = GetTailRenderer()!.index;
        while (GetTailRenderer() is { } tail && tail.index < Count - 1 && NeedsNeighbor(tail, GetHeadRenderer()!, TowardTail))
            RenderNextItem();
        return GetTailRenderer()!.index != before;
    }

    // Hidden rows take no room, and after fast scrolling all rows may be outside the view. In both cases further rows must be
    // added.
    private bool NeedsNeighbor(IItemRenderer end, IItemRenderer otherEnd, int dir) =>
        !end.viewObject!.ActiveSelf || IsRendererInView(end) || IsViewBeyond(end, CalculateDirretction(dir)) && !IsRendererInView(otherEnd);

    private void RenderPrevItem()
    {
        if (GetHeadRenderer() is { index: > 0 } head) ConfigRenderer(AllocateRendererBeforeHead(), head, head.index - 1, TowardHead);
    }

    private void RenderNextItem()
    {
        if (GetTailRenderer() is { } tail && tail.index < Count - 1)
            ConfigRenderer(AllocateRendererAfterTail(), tail, tail.index + 1, TowardTail);
    }

    private void ConfigRenderer(IItemRenderer row, IItemRenderer? baseRow, int dataIndex, int dir)
    {
        var view = row.viewObject!;
        view.SetActive(true);
        view.Transform.LocalScale = System.Numerics.Vector3.One;
        row.host = this;
        row.data = GetData(dataIndex);
        if (row.selected != (dataIndex == _selectedIndex)) row.selected = dataIndex == _selectedIndex;
        Place(view.Transform, baseRow?.viewObject!.Transform, CalculateDirretction(dir));
        ConfigRendererIndex(row, dataIndex);
    }

    private void RenderItemsToDataTail()
    {
        BeginWith(Count - 1, WidgetPivot.Bottom);
        FillBeforeHead();
        AutoResetScrollView(WidgetPivot.Bottom);
    }

    private void RenderItemsFromDataFront()
    {
        BeginWith(0, WidgetPivot.Top);
        FillAfterTail();
        AutoResetScrollView(WidgetPivot.Top);
    }

    private void RenderItemsFromDataIndex(int index)
    {
        BeginWith(index, WidgetPivot.Center);
        FillBeforeHead();
        _shouldFillContent = true;
    }

    private void BeginWith(int index, WidgetPivot shownAt)
    {
        RecyleAllRenders();
        ConfigRenderer(AllocateRender(), null, index, TowardTail);
        ResetScrollView(shownAt);
    }
}
