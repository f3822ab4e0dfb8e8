using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A table that is filled column by column. The column count is the number of children in each column.</summary>
public class UITableTranspose : Table
{
    public enum HorizontalDirection { Left, Right }

    /// <summary>The side on which the next column is added.</summary>
    public HorizontalDirection horizontalDirection;

    private bool GoesRight => horizontalDirection == HorizontalDirection.Right;

    protected override void RepositionVariableSize(List<Transform> children)
    {
        var perLine = ColumnCount >= 1 ? ColumnCount : children.Count;
        Bounds[] cells = new Bounds[children.Count], places = new Bounds[perLine], lines = new Bounds[children.Count / perLine + 1];
        for (var i = 0; i < children.Count; i++)
        {
            var own = WidgetMath.CalculateRelativeWidgetBounds(children[i], considerInactive: !hideInactive);
            cells[i].SetMinMax(own.Min * children[i].LocalScale, own.Max * children[i].LocalScale);
            places[i % perLine].Encapsulate(cells[i]);
            lines[i / perLine].Encapsulate(cells[i]);
        }

        var alignment = cellAlignment.Offset();
        float across = 0, along = 0;
        for (var i = 0; i < children.Count; i++)
        {
            var cell = cells[i];
            float height = places[i % perLine].Size.Y, width = lines[i / perLine].Size.X;
            var y = along - cell.Min.Y - (cell.Size.Y - height) * alignment.Y + padding.Y;
            var x = GoesRight
                ? across - cell.Min.X - (cell.Size.X - width) * alignment.X + padding.X
                : -across - cell.Max.X + (cell.Size.X - width) * (1 - alignment.X) - padding.X;
            children[i].LocalPosition = new Vector3(x, y, children[i].LocalPosition.Z);
            along += (height + 2 * padding.Y) * (direction == TableDirection.Down ? -1 : 1);
            if ((i + 1) % perLine == 0) (along, across) = (0, across + width + 2 * padding.X);
        }
        MoveToPivot();
    }

    private void MoveToPivot()
    {
        var (offset, size) = (pivot.Offset(), WidgetMath.CalculateRelativeWidgetBounds(Transform).Size);
        var origin =
            new Vector3((GoesRight ? size.X : -size.X) * offset.X, (direction == TableDirection.Up ? size.Y : -size.Y) * (1 - offset.Y), 0);
        foreach (var child in Transform.Children)
        {
            if (child.GetComponent<SpringPosition>() is not { } spring) child.LocalPosition -= origin;
            else (spring.target, spring.Enabled) = (spring.target - origin, true);
        }
    }
}
