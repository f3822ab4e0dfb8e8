using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The base of lists for long data. Only items in or near the view have a row, and rows that leave the view are bound to other
/// items. A subclass determines the visible items and the positions of their rows.
/// </summary>
public abstract partial class ReuseAbtractListComponent : SelectingListComponent
{
    public delegate void OnItemEvent(IItemRenderer render, string eventName, object? param);
    public delegate void OnSelectItemChanged(int oldIndex, object? oldData, int newIndex, object? newData);
    public delegate float OnGetItemHeight(int index);

    /// <summary>A widget whose presses and drags also scroll the list.</summary>
    public Widget? draggableArea;

    /// <summary>
    /// Whether the rows themselves drag the scroll view. The list then ignores their events, and changes pages by the drags of the
    /// view.
    /// </summary>
    public bool IsDragGrandchildTriggerEasyPage;

    /// <summary>Returns the height of an item, for lists with one column and rows of different heights.</summary>
    [NotAuthored] public OnGetItemHeight? GetItemHeight;

    /// <summary>Called by subclasses when the visible content has changed.</summary>
    [NotAuthored] public Action? onViewContentChanged;

    [NotAuthored] public EasyPageForReuseGridList? EasyPage;

    protected bool _shouldFillContent, _noRenderItemInView = true, _dataInvalid;
    protected Panel _panel = null!;
    protected Transform _container = null!;
    protected List<object>? _data;
    private EventListener? _draggableEventListener;

    public event OnItemEvent? onItemEvent;
    public event OnSelectItemChanged? onSelectItemChanged;

    public override List<object>? data
    {
        get => _data;
        set
        {
            (_data, _dataInvalid) = (value, true);
            if (EasyPage != null) EasyPage.maxPage = DataCount;
        }
    }

    public bool dataInvalid => _dataInvalid;
    public IItemRendererFactory? itemFactory { get => _itemFactory; set => _itemFactory = value; }
    public Transform container => Transform;
    public int selectedIndex { get => _selectedIndex; set => SelectIndex(value, false); }

    protected override bool IsDraggableAreaActive => draggableArea != null && draggableArea.IsRunning;

    /// <summary>Creates or reuses rows for the visible items if <see cref="_shouldFillContent"/> is set. Called in every frame.</summary>
    public abstract void FillViewContent();

    /// <summary>Updates the layout for new data, prepares the pending selection and creates the visible rows.</summary>
    public abstract void ValidateData();

    public virtual void Init()
    {
        _container = Transform;
        Prepare(_container);
        _selectedIndex = !requireSelection ? NONE_INDEX_SELECT : _proposedSelectedIndex == NONE_INDEX_COMMIT ? 0 : _proposedSelectedIndex;
        if (draggableArea != null) _draggableEventListener = ListenTo(draggableArea.SceneObject);
        _panel = scrollView != null ? scrollView.panel : GetComponentInParent<Panel>(includeInactive: true)!;
        _panel.ViewMoved += OnMove;
        if (scrollView == null) return;
        scrollView.beforeRestrictWithinBounds += BeforeScrollViewRestrictWithinBounds;
        scrollView.DragBegan += OnScrollViewDragStarted;
        scrollView.DragEnded += OnScrollViewDragFinished;
    }

    /// <summary>Destroys all rows. The list is initialized again in its next frame.</summary>
    public virtual void Dispose()
    {
        Unhook();
        List<IItemRenderer> rows = [.. _activedRendersList];
        _activedRendersList.Clear();
        while (_renderersPool.Count > 0) rows.Add(_renderersPool.Dequeue());
        _initDone = false;
        foreach (var row in rows) _itemFactory?.DestroyItem(row);
    }

    public virtual void InvalidateData() => _dataInvalid = true;

    public virtual void RefreshItemSelected()
    {
        if (CommitSelection(out var old)) onSelectItemChanged?.Invoke(old, GetData(old), _selectedIndex, GetData(_selectedIndex));
    }

    public int FindDataIndex(object data) => _data?.IndexOf(data) ?? -1;

    public void Refresh()
    {
        if (_dataInvalid) return;
        for (var node = _activedRendersList.First; node != null; node = node.Next) node.Value.Refresh();
        _shouldFillContent = true;
    }

    public void Refresh(object? data)
    {
        if (_dataInvalid) return;
        for (var node = _activedRendersList.First; node != null; node = node.Next)
            if (ReferenceEquals(node.Value.data, data)) node.Value.Refresh();
    }

    /// <summary>Runs the list's update for this frame immediately.</summary>
    public void ForceUpdate()
    {
        try
        {
            if (!_initDone) Init();
            var isNew = _dataInvalid;
            if (isNew)
            {
                ForceValidateDataDisplay();
                _renderersPool.EnsurePooledRenderScale();
            }
            FillViewContent();
            if (_proposedSelectedIndex != NONE_INDEX_COMMIT) RefreshItemSelected();
            if (isNew) RaiseValidateDataComplete();
            for (var node = _activedRendersList.First; node != null; node = node.Next) UpdateRow(node.Value);
        }
        catch (Exception failure)
        {
            LogOnce(failure);
        }
    }

    public void ForceFillOnce()
    {
        _shouldFillContent = true;
        FillViewContent();
    }

    /// <summary>Displays new data immediately, without applying the selection and without events.</summary>
    public void ForceValidateDataDisplay()
    {
        if (!_initDone) Init();
        _shouldFillContent = true;
        ValidateData();
        _dataInvalid = false;
    }

    public override void OnItemEventRaised(IItemRenderer render, string eventName, object? param)
    {
        if (!IsDragGrandchildTriggerEasyPage) base.OnItemEventRaised(render, eventName, param);
    }

    protected override void OnRowClicked(IItemRenderer render) => SelectIndex(render.index, true);

    protected override void RaiseItemEvent(IItemRenderer render, string eventName, object? param) =>
        onItemEvent?.Invoke(render, eventName, param);

    protected override void TellPager(bool isStart)
    {
        if (EasyPage != null) EasyPage.OnPageDrag(isStart);
    }

    protected virtual void OnFirstFrame()
    {
        if (!_initDone) Init();
    }

    protected virtual void OnFrame() => ForceUpdate();
    protected virtual void OnObjectDestroyed() => Unhook();

    private void Unhook()
    {
        StopListeningTo(_draggableEventListener);
        _draggableEventListener = null;
        if (_panel != null) _panel.ViewMoved -= OnMove;
        if (scrollView == null) return;
        scrollView.beforeRestrictWithinBounds -= BeforeScrollViewRestrictWithinBounds;
        scrollView.DragBegan -= OnScrollViewDragStarted;
        scrollView.DragEnded -= OnScrollViewDragFinished;
    }

    private void OnMove(Panel panel) => _shouldFillContent = true;

    private void BeforeScrollViewRestrictWithinBounds()
    {
        try
        {
            FillViewContent();
        }
        catch (Exception failure)
        {
            LogOnce(failure);
        }
    }

    private void OnScrollViewDragStarted()
    {
        if (IsDragGrandchildTriggerEasyPage) OnDragStart(null);
    }

    private void OnScrollViewDragFinished()
    {
        if (IsDragGrandchildTriggerEasyPage) OnDragEnd(null);
    }
}
