using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// What the per-row list and the reusing lists have in common: a factory of rows, one selected row that changes in the
/// list's next frame, and the routing of touches.
/// </summary>
public abstract partial class SelectingListComponent : AbstractListComponent
{
    public const int NONE_INDEX_COMMIT = -2, NONE_INDEX_SELECT = -1;

    public ScrollView? scrollView;
    public SceneObject? itemTemplate;

    /// <summary>For the screen; the list leaves it alone.</summary>
    public Label? title;

    public bool requireSelection, preventSelectionChange;

    protected IItemRendererFactory? _itemFactory;
    protected bool _initDone, _dispatchChangeEvent;
    protected int _selectedIndex = NONE_INDEX_SELECT, _proposedSelectedIndex = NONE_INDEX_COMMIT;
    private bool _hasLoggedFailure;

    /// <summary>The rows show new data.</summary>
    public event Action? onValidateDataComplete;

    public override object? context { get; set; }
    public abstract List<object>? data { get; set; }

    /// <summary>Where a selection is required and there is none, reading selects the first item without an event.</summary>
    public object? selectedData
    {
        get
        {
            if (DataCount > 0 && _selectedIndex == NONE_INDEX_SELECT && requireSelection) _selectedIndex = 0;
            return GetData(_selectedIndex);
        }
    }

    protected int DataCount => data?.Count ?? 0;

    public override void Reposition(bool asyncMode) { }

    /// <summary>The item at an index; null outside the data.</summary>
    public object? GetData(int index) => index >= 0 && index < DataCount ? data![index] : null;

    /// <summary>Asks for a selection, which the list commits in its next frame.</summary>
    public void SelectIndex(int index, bool dispatchChangeEvent)
    {
        if (index == _selectedIndex || preventSelectionChange) return;
        (_proposedSelectedIndex, _dispatchChangeEvent) = (index, dispatchChangeEvent);
    }

    public abstract void ItemSelect(int index, bool selected);

    /// <summary>New data drops the selection and asks for it again, as far as the data still reaches.</summary>
    protected void ProposeSelectionForNewData()
    {
        if (_proposedSelectedIndex == NONE_INDEX_COMMIT)
            _proposedSelectedIndex = _selectedIndex >= 0 && _selectedIndex < DataCount
                ? _selectedIndex : requireSelection ? 0 : NONE_INDEX_SELECT;
        _selectedIndex = NONE_INDEX_SELECT;
    }

    /// <summary>Makes the pending selection the committed one. True if the change event is to be raised.</summary>
    protected bool CommitSelection(out int old)
    {
        old = _selectedIndex;
        if (old != NONE_INDEX_SELECT) ItemSelect(old, false);
        (_selectedIndex, _proposedSelectedIndex) = (_proposedSelectedIndex, NONE_INDEX_COMMIT);
        if (_selectedIndex != NONE_INDEX_SELECT)
        {
            if (data != null) _selectedIndex = Math.Min(_selectedIndex, DataCount - 1);
            ItemSelect(_selectedIndex, true);
        }
        var isAsked = _dispatchChangeEvent;
        _dispatchChangeEvent = false;
        return isAsked && (old != NONE_INDEX_SELECT || _selectedIndex != NONE_INDEX_SELECT);
    }

    protected void RaiseValidateDataComplete() => onValidateDataComplete?.Invoke();

    /// <summary>The first steps of every list: an empty container, a hidden template, the list around it.</summary>
    protected void Prepare(Transform? rowsParent)
    {
        _initDone = true;
        for (var i = rowsParent == null ? -1 : rowsParent.ChildCount - 1; i >= 0; i--)
        {
            var child = rowsParent!.GetChild(i);
            child.SetParent(null);
            child.SceneObject.Destroy();
        }
        if (itemTemplate != null && itemTemplate.Transform.Parent != null) itemTemplate.SetActive(false);
        if (_parentComponent == null && Transform.Parent != null)
            _parentComponent = Transform.Parent.GetComponentInParent<AbstractListComponent>(includeInactive: true);
        InitDragEventSplitMode();
    }

    /// <summary>Gives a row its item. A row that throws shows what it can, and the other rows go on.</summary>
    protected void Bind(IItemRenderer renderer, int index, object? item)
    {
        try
        {
            renderer.host = this;
            renderer.index = index;
            renderer.data = item;
        }
        catch (Exception failure)
        {
            LogOnce(failure);
        }
    }

    protected void UpdateRow(IItemRenderer renderer)
    {
        try
        {
            renderer.OnUpdate();
        }
        catch (Exception failure)
        {
            LogOnce(failure);
        }
    }

    /// <summary>What fails in a list fails again in every frame, so only the first failure is logged.</summary>
    protected void LogOnce(Exception failure)
    {
        if (!_hasLoggedFailure) Log.Exception(failure, this);
        _hasLoggedFailure = true;
    }
}
