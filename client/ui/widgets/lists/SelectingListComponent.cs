using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The common base of all lists: a factory for the rows, one selected row, which changes in the list's next frame, and the handling
/// of touches.
/// </summary>
public abstract partial class SelectingListComponent : AbstractListComponent
{
    public const int NONE_INDEX_COMMIT = -2, NONE_INDEX_SELECT = -1;

    public ScrollView? scrollView;
    public SceneObject? itemTemplate;

    /// <summary>The title of the list. Only the screen uses it.</summary>
    public Label? title;

    public bool requireSelection, preventSelectionChange;

    protected IItemRendererFactory? _itemFactory;
    protected bool _initDone, _dispatchChangeEvent;
    protected int _selectedIndex = NONE_INDEX_SELECT, _proposedSelectedIndex = NONE_INDEX_COMMIT;
    private bool _hasLoggedFailure;

    /// <summary>Raised when the rows display new data.</summary>
    public event Action? onValidateDataComplete;

    public override object? context { get; set; }
    public abstract List<object>? data { get; set; }

    /// <summary>
    /// The selected item. If a selection is required and there is none, reading this property selects the first item without an
    /// event.
    /// </summary>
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

    /// <summary>Returns the item at an index; null for an index outside the data.</summary>
    public object? GetData(int index) => index >= 0 && index < DataCount ? data![index] : null;

    /// <summary>Requests a selection, which the list applies in its next frame.</summary>
    public void SelectIndex(int index, bool dispatchChangeEvent)
    {
        if (index == _selectedIndex || preventSelectionChange) return;
        (_proposedSelectedIndex, _dispatchChangeEvent) = (index, dispatchChangeEvent);
    }

    public abstract void ItemSelect(int index, bool selected);

    /// <summary>Clears the selection for new data and requests the same index again, if it still exists.</summary>
    protected void ProposeSelectionForNewData()
    {
        if (_proposedSelectedIndex == NONE_INDEX_COMMIT)
            _proposedSelectedIndex = _selectedIndex >= 0 && _selectedIndex < DataCount
                ? _selectedIndex : requireSelection ? 0 : NONE_INDEX_SELECT;
        _selectedIndex = NONE_INDEX_SELECT;
    }

    /// <summary>Applies the pending selection. Returns true if the change event must be raised.</summary>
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

    /// <summary>Performs the common first steps: clears the container, hides the template and finds the parent list.</summary>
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

    /// <summary>Binds a row to its item. An exception in a row does not affect the other rows.</summary>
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

    /// <summary>Logs an error. An error in a list usually occurs in every frame, so only the first one is logged.</summary>
    protected void LogOnce(Exception failure)
    {
        if (!_hasLoggedFailure) Log.Exception(failure, this);
        _hasLoggedFailure = true;
    }
}
