using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A table view. Its host provides the number of rows, the height of each and the row for an index; only visible rows exist. The
/// rows are arranged downward from the top, upward from the bottom (<see cref="bottomData"/>) or to the right.
/// </summary>
public partial class KListView : Component
{
    public delegate int NumOfRows(KListView list);
    public delegate float ItemHeight(KListView list, int index);
    public delegate IListItem? GetItem(KListView list, int index);
    public delegate float GetTotalHeightHandle();
    public delegate void OnListViewDragBegin();
    public delegate void OnListViewDragFinished();

    [NotAuthored] public NumOfRows? numOfRows;

    /// <summary>
    /// Returns the height of a row. If it is null, every row has the height <see cref="cellHeight"/>. It is called for all rows
    /// when the list is reloaded.
    /// </summary>
    [NotAuthored] public ItemHeight? heightForRowAtIndexPath;

    /// <summary>
    /// Returns the filled row for an index, which the host gets from <see cref="DequeueReusableItem"/> or, if there is none, from
    /// <see cref="CreateNewItem"/>.
    /// </summary>
    [NotAuthored] public GetItem? itemForRowAtIndexPath;

    [NotAuthored] public GetTotalHeightHandle? GetTotalHeight;
    [NotAuthored] public OnListViewDragBegin? onListViewDragBegin;
    [NotAuthored] public OnListViewDragFinished? onListViewDragFinished;
    [NotAuthored] public Dictionary<string, EventHandler<ViewListItem.ItemEventArgs>>? eventHandlers;

    public ScrollMovement movement;

    /// <summary>The scroll view. If the template does not set it, it is found among the children or created.</summary>
    public ScrollView dragPanel = null!;

    /// <summary>Passes drags on the list's background to the scroll view. It is created if the template does not set it.</summary>
    public DragScrollView content = null!;

    public bool bottomData;
    public float cellHeight = 100, cellWidth = 400;

    [NotAuthored] public Panel panel = null!;

    /// <summary>Set to true to reload the list in its next frame.</summary>
    [NotAuthored] public bool bRefresh;

    private bool bEnd, bEditMod;
    private float listZeroOffsetX = float.NaN, listZeroOffsetY = float.NaN;
    private Vector4 _laidOutClip;

    /// <summary>Raised by <see cref="CheckEnd"/>.</summary>
    public event EventHandler? onEndHandler;

    public int DataCount => numOfRows?.Invoke(this) ?? 0;
    public bool IsEmpty => DataCount == 0;
    public bool HasData => DataCount > 0;
    public bool IsEditMode => bEditMod;
    public float CellWidth { get => cellWidth; set => cellWidth = value; }
    public float RowHeight { get => cellHeight; set => cellHeight = value; }

    /// <summary>The distance that the list was scrolled from its start.</summary>
    public float offsetX => panel.ViewOffset.X - listZeroOffsetX;
    public float offsetY => bottomData ? panel.ViewOffset.Y - listZeroOffsetY : listZeroOffsetY - panel.ViewOffset.Y;

    public bool Visible
    {
        set
        {
            dragPanel.Enabled = value;
            foreach (var row in itemList) row.Visible = value;
        }
    }

    /// <summary>Whether scrolling never changes the visible rows.</summary>
    public bool IsOnePage
    {
        get
        {
            if (!IsVertical) return MathF.Floor((Clip.Z - FocusSpace) / cellWidth) >= DataCount;
            if (bottomData) return GetTotalHeight!() <= Clip.W;
            return heightForRowAtIndexPath != null ? getTotalHeight() <= Clip.W / 2 : MathF.Floor(Clip.W / cellHeight) >= DataCount;
        }
    }

    private bool IsVertical => movement == ScrollMovement.Vertical;
    private bool IsLoaded => !float.IsNaN(listZeroOffsetX) && !float.IsNaN(listZeroOffsetY);
    private Vector4 Clip => panel.ViewArea;

    public void ReloadData() => UpdateBounds();
    public void SetHandlers(Dictionary<string, EventHandler<ViewListItem.ItemEventArgs>>? handlers) => eventHandlers = handlers;
    public Vector4 GetClipRange() => panel.ShownArea;
    public float WidthForColAtIndexPath(int index) => cellWidth;
    public void MoveRelative(Vector3 way) => dragPanel.MoveRelative(way);
    public void UpdateVerticallyShadow() { }
    public void UpdateHorizontalShadow() { }

    public float HeightForRowAtIndexPath(int index) =>
        index < 0 || index >= DataCount ? 0 : heightForRowAtIndexPath?.Invoke(this, index) ?? cellHeight;

    public float GetTotalWidth() => IsVertical ? cellWidth : Math.Max(0, DataCount) * cellWidth;

    public float getTotalHeight()
    {
        if (movement == ScrollMovement.Horizontal) return cellHeight;
        if (heightForRowAtIndexPath == null) return Math.Max(0, DataCount) * cellHeight;
        MeasureRows();
        return _offsets.Start(_rowCount);
    }

    /// <summary>Measures the content, keeps the view inside it and requests all visible rows again.</summary>
    public void UpdateBounds()
    {
        if (panel == null) return;
        _isRebuilding = true;
        try
        {
            _isMeasured = false;
            SetBounds(MathF.Max(GetTotalWidth(), Clip.Z), MathF.Max(GetTotalHeight?.Invoke() ?? 0, Clip.W));
            dragPanel.RestrictWithinBounds(true);
            FollowClip();
            if (dragPanel.BarsShown == ScrollBarCondition.Always) dragPanel.UpdateScrollbars(true);
            if (!_isMeasured) MeasureRows();
            CaculateStartIndex();
            UpdateData();
        }
        finally
        {
            _isRebuilding = false;
        }
    }

    public void ResetClipRange(Vector4 clip)
    {
        panel.ViewArea = clip;
        FitCollider();
        UpdateBounds();
    }

    /// <summary>Adds space for new rows. If the content fills the view, the visible rows stay the same.</summary>
    public void InsertRows(List<int> indices)
    {
        indices.Sort();
        var size = dragPanel.bounds.Size;
        if (size.X < Clip.Z || size.Y <= Clip.W) UpdateBounds();
        else
        {
            MeasureRows();
            SetBounds(size.X, GetTotalHeight!());
        }
    }

    public void DeleteRows(List<int> indices) => indices.Sort(static (a, b) => b.CompareTo(a));

    public void RemoveAll(bool destroy)
    {
        startIndex = 0;
        UpdateBounds();
        ResetPosition();
    }

    public void EnterEditMod()
    {
        foreach (var row in itemList) row.EnterEditMod(true);
        bEditMod = true;
    }

    public void QuitEditMod()
    {
        foreach (var row in itemList) row.QuitEditMod(true);
        bEditMod = false;
    }

    public void MoveToTop()
    {
        dragPanel.UpdateScrollbars(true);
        JumpBy(GetClipRange().Y + Clip.W / 2 - dragPanel.bounds.Max.Y);
    }

    public void MoveToBottom()
    {
        dragPanel.UpdateScrollbars(true);
        if (dragPanel.bounds.Size.Y > Clip.W) JumpBy(GetClipRange().Y - Clip.W / 2 - dragPanel.bounds.Min.Y);
    }

    /// <summary>Raises <see cref="onEndHandler"/> once when the last row ends inside the base clip region.</summary>
    public void CheckEnd()
    {
        var wasAtEnd = bEnd;
        bEnd = itemList is [.., var last] && Clip.Y - Clip.W / 2 < last.Position.Y - HeightForRowAtIndexPath(last.ItemIndex);
        if (bEnd && !wasAtEnd) onEndHandler?.Invoke(this, EventArgs.Empty);
    }

    private void JumpBy(float way)
    {
        dragPanel.StopMoving();
        dragPanel.MoveRelative(new Vector3(0, way, 0));
        dragPanel.RestrictWithinBounds(true);
        panel.Refresh();
    }

    private void SetBounds(float width, float height) =>
        dragPanel.bounds = new Bounds(new Vector3(width / 2, bottomData ? height / 2 : -height / 2, 0), new Vector3(width, height, 0));

    /// <summary>Stores the clip offset at which the list displays its start. The offset follows the edge of a resized panel.</summary>
    private void FollowClip()
    {
        var zero = IsLoaded
            ? new Vector2(listZeroOffsetX, listZeroOffsetY) + StartCorner(_laidOutClip) - StartCorner(Clip) : panel.ViewOffset;
        listZeroOffsetX = zero.X;
        listZeroOffsetY = zero.Y;
        _laidOutClip = Clip;

        Vector2 StartCorner(Vector4 clip) => new(clip.X - clip.Z / 2, bottomData ? clip.Y - clip.W / 2 : clip.Y + clip.W / 2);
    }

    private void FitCollider()
    {
        if (content.GetComponent<BoxCollider>() is { } box) (box.Center, box.Size) = (new(Clip.X, Clip.Y, 1), new(Clip.Z, Clip.W, 1));
    }

    private void OnCreated()
    {
        init();
        dragPanel.movingHandler += SwapItems;
        (dragPanel.DragBegan, dragPanel.DragEnded) = (OnDragBegin, OnDragFinished);
        GetTotalHeight = getTotalHeight;
    }

    private void init()
    {
        SceneObject.Name = "ListView";
        if (dragPanel == null)
        {
            dragPanel = GetComponentInChildren<ScrollView>() ?? MakeScrollView();
            dragPanel.panel.ClipMode = PanelClipping.FadedEdges;
            dragPanel.panel.ViewArea = new Vector4(400, bottomData ? 200 : -200, 800, 400);
        }
        panel = dragPanel.panel;
        if (bottomData) dragPanel.StartCorner = WidgetPivot.BottomLeft;
        if (content == null)
        {
            content = AddComponent<DragScrollView>();
            content.scrollView = dragPanel;
            AddComponent<BoxCollider>();
            FitCollider();
        }
        if (dragPanel.VerticalBar is not { Fill: { } thumb } bar) return;
        bar.Transform.LocalPosition = new Vector3(Clip.Z - thumb.Transform.LocalScale.X, 0, bar.Transform.LocalPosition.Z);
        if (bar.Trough is { } track) track.SetDimensions((int)track.Transform.LocalScale.X, (int)Clip.W);
    }

    private ScrollView MakeScrollView()
    {
        var holder = WidgetMath.AddChild(SceneObject);
        holder.Name = "scrollView";
        var made = holder.AddComponent<ScrollView>();
        made.movement = movement;
        if (GetComponentInParent<Panel>() is { } around) made.panel.depth = around.depth + 1;
        return made;
    }

    private void OnFrame()
    {
        var isResized = IsLoaded && Vector4.DistanceSquared(Clip, _laidOutClip) > 1;
        if (isResized && content.SceneObject == SceneObject) FitCollider();
        if (!bRefresh && !isResized) return;
        bRefresh = false;
        UpdateBounds();
        panel.Refresh();
    }

    private void OnDragBegin() => onListViewDragBegin?.Invoke();

    private void OnDragFinished()
    {
        if (focusItem) Recenter();
        onListViewDragFinished?.Invoke();
    }
}
