using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The active rows and the stacks of unused rows. The calculations for all three layouts use distances from the start of the list;
// only the method Place takes the direction into account. This code runs in every frame of a fast scroll and does not allocate
// memory.
public partial class KListView
{
    private readonly List<IListItem> itemList = [];
    private readonly Dictionary<string, Stack<IListItem>> buffers = [];
    private readonly RowOffsets _offsets = new();
    private int startIndex, _rowCount;
    private Vector3 relative;
    private bool _isMeasured, _isRebuilding, _isOnePage, _hangsFromTop, _hasLoggedFailure;

    // The range of indices whose rows were requested; the end is exclusive. A row is missing if the host failed to provide it.
    private int _firstLive, _endOfLive;

    public List<IListItem> ItemList => [.. itemList];
    public List<IListItem> VisibleItems => itemList;
    public int NumItems => itemList.Count;

    /// <summary>The index of the first visible row.</summary>
    public int Index => startIndex;

    /// <summary>The length of the first visible row's part that is outside the view.</summary>
    public float clippedItemSize { get; private set; }

    /// <summary>The last movement of the scroll view.</summary>
    public Vector3 Relative => relative;

    private bool HasOwnHeights => IsVertical && heightForRowAtIndexPath != null;
    private float CellLength => IsVertical ? cellHeight : cellWidth;
    private float ViewStart => IsVertical ? offsetY : offsetX;
    private float ViewEnd => MathF.Max(0, ViewStart) + (IsVertical ? Clip.W : Clip.Z);

    public IListItem? CellForRowAtIndexPath(int index) => index < startIndex ? null : itemList.Find(row => row.ItemIndex == index);

    public IListItem? DequeueReusableItem(string itemType)
    {
        if (!buffers.TryGetValue(itemType, out var stack) || !stack.TryPop(out var row)) return null;
        row.Visible = true;
        return row;
    }

    public IListItem CreateNewItem(IListItem itemTemplate)
    {
        var template = (Component)itemTemplate;
        var copy = Copy(template.SceneObject, dragPanel.Transform);
        var row = copy.GetComponent<IListItem>()
            ?? throw new InvalidCastException($"{template.Name}: expected a list item on the copy, got none");
        row.ListView = this;
        copy.SetActive(true);
        return row;
    }

    /// <summary>Scrolls back to the start and arranges the active rows from there.</summary>
    public void ResetPosition()
    {
        dragPanel.ResetPosition();
        if (itemList.Count == 0) return;
        var y = 0f;
        for (var i = 0; i < itemList.Count; i++)
        {
            var (row, height) = (itemList[i], HeightForRowAtIndexPath(itemList[i].ItemIndex));
            if (bottomData) y += height;
            row.Position = new Vector3(IsVertical ? 0 : i * cellWidth, IsVertical || i == 0 ? y : 0, row.Position.Z);
            if (!bottomData) y -= height;
        }
        if (focusItem) focusedItemIndex = 0;
    }

    private float StartOf(int index) => HasOwnHeights ? _offsets.Start(index) : index * CellLength;

    private void MeasureRows()
    {
        (_rowCount, _isMeasured) = (Math.Max(0, DataCount), true);
        if (heightForRowAtIndexPath != null) _offsets.Measure(_rowCount, index => heightForRowAtIndexPath(this, index));
    }

    private void CaculateStartIndex()
    {
        var offset = ViewStart;
        var index = offset <= 0 ? 0
            : HasOwnHeights ? _offsets.FirstEndingAfter(offset, orAt: true)
            : CellLength > 0 ? (int)(offset / CellLength) : 0;
        startIndex = Math.Min(index, _rowCount - 1);
        clippedItemSize = offset - StartOf(Math.Max(0, startIndex));
    }

    private void UpdateData()
    {
        while (itemList.Count > 0) Recycle(itemList.Count - 1);
        _hangsFromTop = IsVertical && bottomData && dragPanel.bounds.Size.Y <= Clip.W;
        _isOnePage = HasOwnHeights && !bottomData ? StartOf(_rowCount) <= Clip.W / 2 : IsVertical && bottomData ? _hangsFromTop : IsOnePage;
        _firstLive = _endOfLive = Math.Max(0, startIndex);
        AddRowsAtEnd();
        DisableQueueVisible();
    }

    private void SwapItems(Vector3 displacement)
    {
        if (!IsLoaded || _isRebuilding) return;
        var count = DataCount;
        // The host has removed rows but has not reloaded the list yet, so rows may display removed items.
        if (count < _rowCount) bRefresh = true;
        if (count == 0 || count < _rowCount) return;
        if (count > _rowCount) MeasureRows();
        relative = displacement;
        CaculateStartIndex();
        if (!IsVertical && focusItem && focusScale > 1) ItemsAutoLayout();
        if (!_isOnePage) MoveItems();
    }

    /// <summary>Recycles the rows that have left the view and requests those that have entered it.</summary>
    private void MoveItems()
    {
        var pooled = false;
        for (; itemList.Count > 0 && itemList[0].ItemIndex < startIndex; pooled = true) Recycle(0);
        for (; itemList is [.., var last] && last.ItemIndex > startIndex && IsBeyondView(last.ItemIndex); pooled = true)
        {
            _endOfLive = last.ItemIndex;
            Recycle(itemList.Count - 1);
        }
        _firstLive = Math.Max(_firstLive, startIndex);
        if (itemList.Count == 0) _firstLive = _endOfLive = startIndex;
        while (_firstLive > startIndex) InsertItem(0, --_firstLive);
        AddRowsAtEnd();
        if (pooled && IsVertical) DisableQueueVisible();
    }

    /// <summary>A row that only touches the lower edge stays active, while a column that only touches the right edge does not.</summary>
    private bool IsBeyondView(int index) => IsVertical ? StartOf(index) > ViewEnd : StartOf(index) >= ViewEnd;

    private void AddRowsAtEnd()
    {
        while (_endOfLive < _rowCount && (_isOnePage || StartOf(_endOfLive) < ViewEnd)) InsertItem(itemList.Count, _endOfLive++);
    }

    private void InsertItem(int at, int index)
    {
        if (ItemForRowAtIndexPath(index) is not { } row) return;
        var place = ((Component)row).Transform;
        if (place.Parent != dragPanel.Transform) place.SetParent(dragPanel.Transform, keepWorldPlacement: false);
        Place(row, index);
        itemList.Insert(at, row);
    }

    private void Place(IListItem row, int index)
    {
        var z = row.Position.Z;
        if (!IsVertical) row.Position = new Vector3(StartOf(index), 0, z);
        else if (!bottomData) row.Position = new Vector3(0, -StartOf(index), z);
        else row.Position = new Vector3(0, StartOf(index + 1) + (_hangsFromTop ? Clip.W - StartOf(_rowCount) : 0), z);
    }

    private IListItem? ItemForRowAtIndexPath(int index)
    {
        try
        {
            if (itemForRowAtIndexPath!(this, index) is not { } row) return null;
            row.ItemIndex = index;
            if (bEditMod) row.EnterEditMod(false);
            else row.QuitEditMod(false);
            return row;
        }
        catch (Exception failure)
        {
            if (!_hasLoggedFailure) Log.Exception(failure, this);
            _hasLoggedFailure = true;
            RecycleStrayRows();
            return null;
        }
    }

    /// <summary>Recycles rows that the host has requested but not returned.</summary>
    private void RecycleStrayRows()
    {
        foreach (var child in dragPanel.Transform.Children)
        {
            if (child.GetComponent<IListItem>() is not { Visible: true } row || row.ListView != this) continue;
            if (!itemList.Contains(row) && !StackOf(row).Contains(row)) StackOf(row).Push(row);
        }
        DisableQueueVisible();
    }

    private void Recycle(int at)
    {
        StackOf(itemList[at]).Push(itemList[at]);
        itemList.RemoveAt(at);
    }

    private Stack<IListItem> StackOf(IListItem row) => buffers.TryGetValue(row.Type, out var stack) ? stack : buffers[row.Type] = new();

    private void DisableQueueVisible()
    {
        foreach (var stack in buffers.Values)
            foreach (var row in stack) row.Visible = false;
    }

    private void ItemsAutoLayout()
    {
        for (var i = 0; i < itemList.Count; i++) itemList[i].Position = new Vector3(itemList[0].Position.X + i * cellWidth, 0, 0);
    }
}
