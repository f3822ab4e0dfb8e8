using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Calculates the positions of the rows.
public partial class TalkReuseTableListComponent
{
    /// <summary>Whether a rebuild places every row but the first at x = 0.</summary>
    public bool FreezePositionX;

    /// <summary>The side on which the row of the next record is placed. In a horizontal table Up means left.</summary>
    public TableDirection direction;

    /// <summary>Used by <see cref="RepositionVariableSize"/> only.</summary>
    public WidgetPivot pivot;
    public WidgetPivot cellAlignment;
    public bool hideInactive = true;
    public Vector2 padding;
    public bool TableHorizontal;

    /// <summary>Returns the direction for a step: 1 leads to the first record, opposite to the list's direction.</summary>
    public TableDirection CalculateDirretction(int dir) =>
        dir != TowardHead ? direction : direction == TableDirection.Up ? TableDirection.Down : TableDirection.Up;

    /// <summary>Returns the local position of a row on one side of another row; without another row, the list's origin.</summary>
    public virtual Vector3 CalculateNextPosition(Transform row, Transform? baseRow, TableDirection dir)
    {
        var place = NextPosition(Measure(row), baseRow, dir, padding, TableHorizontal);
        return new Vector3(baseRow != null && FreezePositionX ? 0 : place.X, place.Y, row.LocalPosition.Z);
    }

    public override void Reposition(bool asyncMode)
    {
        if (Count == 0) return;
        PlaceInTurn(_activedRendersList, direction);
        if (scrollView == null) return;
        scrollView.InvalidateBounds();
        scrollView.RestrictWithinBounds(true);
    }

    /// <summary>Updates the positions of the rows after that of a record.</summary>
    public void RepositionFromData(object? record)
    {
        if (record != null) PlaceInTurn(_activedRendersList.SkipWhile(row => row.data != record), direction);
    }

    /// <summary>Updates the positions of the rows before that of a record, after the row has changed its size.</summary>
    public void RepositionToData(object? record)
    {
        if (record != null)
            PlaceInTurn(_activedRendersList.Reverse().SkipWhile(row => row.data != record), CalculateDirretction(TowardHead));
    }

    /// <summary>Returns the children to lay out while a template is edited; in the running game there are rows instead.</summary>
    public List<Transform> GetChildList() =>
        SceneObject.IsTemplate ? [.. Transform.Children.Where(child => !hideInactive || child.SceneObject.ActiveSelf)] : [];

    /// <summary>Lays out plain objects like rows, around <see cref="pivot"/>.</summary>
    public void RepositionVariableSize(List<Transform> children)
    {
        for (int i = 0; i < children.Count; i++) Place(children[i], i == 0 ? null : children[i - 1], direction);
        if (pivot == WidgetPivot.TopLeft) return;
        var size = WidgetMath.CalculateRelativeWidgetBounds(Transform).Size;
        var shift = new Vector3(pivot.Offset().X * size.X, (pivot.Offset().Y - 1) * size.Y, 0);
        foreach (var child in children)
        {
            if (child.GetComponent<SpringPosition>() is { } spring) spring.target -= shift;
            else child.LocalPosition -= shift;
        }
    }

    /// <summary>Returns the origin for an object with these bounds when it is placed next to a row.</summary>
    internal Vector2 NextPosition(Bounds own, Transform? baseRow, TableDirection dir, Vector2 gap, bool isHorizontal)
    {
        Vector2 size = own.Size.XY(), alignment = cellAlignment.Offset(), lowCorner = -alignment * size;
        if (baseRow != null)
        {
            var other = Measure(baseRow);
            Vector2 low = baseRow.LocalPosition.XY() + other.Min.XY(), high = low + other.Size.XY();
            lowCorner = low + gap + alignment * (other.Size.XY() - size);
            bool isUp = dir == TableDirection.Up;
            if (isHorizontal) lowCorner.X = isUp ? low.X - gap.X - size.X : high.X + gap.X;
            else lowCorner.Y = isUp ? high.Y + gap.Y : low.Y - gap.Y - size.Y;
        }
        return lowCorner - own.Min.XY();
    }

    private Bounds Measure(Transform row) => WidgetMath.CalculateRelativeWidgetBounds(row, !hideInactive);

    private void Place(Transform row, Transform? baseRow, TableDirection dir) =>
        row.LocalPosition = CalculateNextPosition(row, baseRow, dir);

    /// <summary>Keeps the position of the first row, and places each further row next to the previous one.</summary>
    private void PlaceInTurn(IEnumerable<IItemRenderer> rows, TableDirection dir)
    {
        Transform? previous = null;
        foreach (var row in rows)
        {
            if (previous != null) Place(row.viewObject!.Transform, previous, dir);
            previous = row.viewObject!.Transform;
        }
    }

    /// <summary>Whether the center of the view is on this side of a row.</summary>
    private bool IsViewBeyond(IItemRenderer row, TableDirection side)
    {
        var corners = _panel!.worldCorners;
        var way = (corners[0] + corners[2]) / 2 - row.viewObject!.Transform.Position;
        return (TableHorizontal ? way.X < 0 : way.Y > 0) == (side == TableDirection.Up);
    }
}
