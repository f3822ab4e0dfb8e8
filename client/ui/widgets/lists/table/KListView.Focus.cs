using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Scrolling to a row, snapping to the nearest one after a drag, and the scale of cells near the focus point.
public partial class KListView
{
    public delegate void OnMoveFinished();

    /// <summary>Whether the list moves to the nearest row after a drag.</summary>
    public bool focusItem;

    /// <summary>The distance of the focus point from the start of the clip region.</summary>
    public float focusOffset = 200;

    public float focusScale = 1, focusArea = 400, springStrength = 8;

    /// <summary>
    /// The focus changes to a neighboring row if its squared distance is less than that of the focused row multiplied by this
    /// factor.
    /// </summary>
    public float smoothPara = 9;

    /// <summary>Called when the movement to a row after a drag has ended.</summary>
    [NotAuthored] public Action? onFinished;

    /// <summary>Called when the movement that <see cref="Focus"/> started has ended.</summary>
    [NotAuthored] public OnMoveFinished? onMoveFinished;

    private int focusedItemIndex;
    private bool moving;

    public int FocusedItemIndex => focusedItemIndex;
    public float FocusSpace => focusItem && !IsVertical ? (focusScale - 1) * cellWidth : 0;

    /// <summary>The focus point in the coordinates of the panel's parent.</summary>
    public Vector3 FocusCenter
    {
        get
        {
            var clip = panel.ShownArea;
            var middle = panel.Transform.LocalPosition + new Vector3(clip.X, clip.Y, 0);
            return IsVertical
                ? middle + Vector3.UnitY * (focusOffset - clip.W / 2 + cellHeight * focusScale / 2)
                : middle + Vector3.UnitX * (focusOffset - clip.Z / 2 - cellWidth * focusScale / 2);
        }
    }

    public void Focus(int index, float time, bool instant, bool reloadData)
    {
        if (index < 0 || index >= DataCount || moving && !instant) return;
        if (focusItem) focusedItemIndex = index;
        if (DataCount != _rowCount && heightForRowAtIndexPath != null) UpdateBounds();
        var target = IsVertical && !bottomData ? StartOf(index) : -StartOf(index);
        Action<float> moveTo = IsVertical ? OnMovingUpdateV : OnMovingUpdateH;
        dragPanel.StopMoving();
        if (instant)
        {
            moveTo(target);
            if (reloadData && !IsVertical) UpdateBounds();
            return;
        }
        moving = true;
        var place = panel.Transform.LocalPosition;
        Tweens.Between(IsVertical ? place.Y : place.X, target, time, moveTo).WithEase(Ease.Linear).WithLink(this).OnComplete(OnMovingComp);
    }

    public float ScaleForItemAtIndexPath(int index)
    {
        if (!focusItem || focusScale <= 1 || CellForRowAtIndexPath(index) is not { } row) return 1;
        var fromFocus = dragPanel.Transform.LocalPosition.X + row.Position.X - focusOffset;
        if (fromFocus + cellWidth <= -focusArea / 2 || fromFocus >= focusArea / 2) return 1;
        float whole = (cellWidth + focusArea) * focusScale, slope = 2 * (focusScale - 1) * fromFocus;
        if (fromFocus <= -focusArea / 2) return (whole + slope) / (focusArea + cellWidth * (2 - focusScale));
        focusArea = cellWidth * focusScale;
        return (whole - slope) / focusArea;
    }

    public void ScaleItem(float scale, IListItem item)
    {
        var place = ((Component)item).Transform;
        place.LocalScale = new Vector3(scale, scale, place.LocalScale.Z);
    }

    public void Recenter()
    {
        var (place, center) = (panel.Transform, FocusCenter);
        var focus = place.Parent != null ? place.Parent.TransformPoint(center) : center;
        dragPanel.GlideLeft = Vector3.Zero;
        var nearest = itemList.Select(row => (Row: row, Distance: Vector3.DistanceSquared(place.TransformPoint(Probe(row)), focus)))
            .OrderBy(static candidate => candidate.Distance).Take(2).ToList();
        if (nearest.Count == 0) return;
        var movesOn = nearest.Count > 1 && nearest[0].Row.ItemIndex == focusedItemIndex
            && nearest[1].Distance < nearest[0].Distance * smoothPara;
        var chosen = nearest[movesOn ? 1 : 0].Row;
        focusedItemIndex = chosen.ItemIndex;
        var way = Probe(chosen) - place.InverseTransformPoint(focus);
        SpringPanel.Begin(dragPanel.SceneObject, place.LocalPosition - way, springStrength).onFinished = OnSpringFinished;

        Vector3 Probe(IListItem row) => IsVertical
            ? row.Position with { X = center.X, Y = row.Position.Y - HeightForRowAtIndexPath(row.ItemIndex) / 2 }
            : row.Position with { Y = center.Y };
    }

    private void OnMovingUpdateV(float y) => dragPanel.MoveRelative(new Vector3(0, y - panel.Transform.LocalPosition.Y, 0));
    private void OnMovingUpdateH(float x) => dragPanel.MoveRelative(new Vector3(x - panel.Transform.LocalPosition.X, 0, 0));

    private void OnMovingComp()
    {
        moving = false;
        onMoveFinished?.Invoke();
    }

    private void OnSpringFinished()
    {
        if (!IsDestroyed) onFinished?.Invoke();
    }
}
