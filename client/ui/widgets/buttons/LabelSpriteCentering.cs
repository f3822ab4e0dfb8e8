using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Arranges its children, such as an icon and a label, in a row that is centered on this object.</summary>
public class LabelSpriteCentering : Component
{
    public SpriteWidget? iconSprite;
    public Label? label;
    /// <summary>Whether a label that is too wide is scaled down. Otherwise it is cut off or wrapped.</summary>
    public bool shrinkIfOverFlow = true;
    public int labelMaxWidth, labelMaxLine = 1;
    public Vector3 centerOffset;
    /// <summary>The space on each side of a child.</summary>
    public Vector2 padding;
    public bool recalcOnEnable;

    public void Execute()
    {
        if (label == null) label = GetComponentInChildren<Label>();
        if (label == null) return;
        label.overflowWidth = shrinkIfOverFlow ? 0 : labelMaxWidth;
        label.overflowMethod = LabelOverflow.Grow;
        label.maxLineCount = labelMaxLine;
        label.ProcessText();
        if (shrinkIfOverFlow && label.width >= labelMaxWidth)
        {
            label.overflowMethod = LabelOverflow.Shrink;
            label.width = labelMaxWidth;
            label.ProcessText();
        }
        Reposition();
    }

    public void Reposition()
    {
        var children = GetChildList();
        if (children.Count > 0) RepositionVariableSize(children);
    }

    public List<Transform> GetChildList() => [.. Transform.Children];

    public void RepositionVariableSize(List<Transform> children)
    {
        var boxes = new List<Bounds>();
        var row = new Bounds();
        foreach (var child in children)
        {
            var box = WidgetMath.CalculateRelativeWidgetBounds(child, considerInactive: true);
            box.SetMinMax(box.Min * child.LocalScale, box.Max * child.LocalScale);
            boxes.Add(box);
            row.Encapsulate(box);
        }

        float x = 0;
        for (int i = 0; i < children.Count; i++)
        {
            var box = boxes[i];
            // Bounds start as a point at zero, so the cell and the row also contain the child's own origin.
            var cell = new Bounds();
            cell.Encapsulate(box);
            children[i].LocalPosition = new Vector3(
                x + box.Extents.X - box.Center.X - ((box.Size.X - cell.Size.X) / 2 - padding.X),
                -box.Extents.Y - box.Center.Y + ((box.Size.Y - row.Size.Y) / 2 - padding.Y),
                children[i].LocalPosition.Z);
            x += cell.Size.X + 2 * padding.X;
        }
        Center(WidgetMath.CalculateRelativeWidgetBounds(Transform, considerInactive: true).Extents.XY());
    }

    private void Center(Vector2 half)
    {
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i);
            if (child.GetComponent<SpringPosition>() is { } spring)
            {
                // A child that is moving to its position continues from where it is, toward the new target.
                spring.Enabled = false;
                spring.target -= new Vector3(half.X, -half.Y, 0);
                spring.Enabled = true;
            }
            else child.LocalPosition += new Vector3(-half.X, half.Y, 0) + centerOffset;
        }
    }

    private void OnCreated()
    {
        if (label == null) label = GetComponentInChildren<Label>();
        if (iconSprite == null) iconSprite = GetComponentInChildren<SpriteWidget>();
    }

    private void OnActivated()
    {
        if (recalcOnEnable) Execute();
    }
}
