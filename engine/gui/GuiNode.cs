using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// A control or group in the layout. Sizes are measured from the inner nodes outwards, then positions are set from the outer nodes
/// inwards.
/// </summary>
internal sealed class GuiNode
{
    public enum Kind { Control, Row, Column, Scroll }

    private readonly List<GuiNode> _children = [];
    private GuiSize _wish;
    private Vector2 _padding, _natural;
    private float _gap;

    public Kind Is { get; private set; }
    public Rect Place { get; private set; }

    /// <summary>The total height of the members of a column or scroll view.</summary>
    public float ContentHeight { get; private set; }

    public void Begin(Kind kind, GuiSize wish, GuiNode? parent, Vector2 padding = default, float gap = 0)
    {
        Is = kind;
        _wish = wish;
        _padding = padding;
        _gap = gap;
        _children.Clear();
        parent?._children.Add(this);
    }

    public void SetContentSize(Vector2 content)
    {
        _natural = new Vector2(_wish.Width > 0 ? _wish.Width : content.X, _wish.Height > 0 ? _wish.Height : content.Y);
        if (_wish.MaxWidth > 0) _natural.X = Math.Min(_natural.X, _wish.MaxWidth);
    }

    public void MeasureGroup()
    {
        Vector2 sum = new(_gap * Math.Max(0, _children.Count - 1)), largest = Vector2.Zero;
        foreach (var child in _children) (sum, largest) = (sum + child._natural, Vector2.Max(largest, child._natural));
        var content = (Is == Kind.Row ? new Vector2(sum.X, largest.Y) : new Vector2(largest.X, sum.Y)) + 2 * _padding;
        ContentHeight = content.Y;
        SetContentSize(content);
    }

    public void Arrange(Rect place)
    {
        Place = place;
        if (_children.Count == 0) return;
        var inner = Rect.FromSides(place.X + _padding.X, place.Y + _padding.Y, place.XMax - _padding.X, place.YMax - _padding.Y);
        if (Is == Kind.Scroll && ContentHeight > place.Height)
            inner.Size = new Vector2(inner.Width - Gui.BarWidth - 4, ContentHeight - 2 * _padding.Y);
        if (Is == Kind.Row) ArrangeRow(inner);
        else ArrangeColumn(inner);
    }

    // Members that expand share the remaining room; when there is too little room, they are narrowed first.
    private void ArrangeRow(Rect inner)
    {
        float spare = inner.Width - _gap * (_children.Count - 1), x = inner.X;
        int expanding = 0;
        foreach (var child in _children) (spare, expanding) = (spare - child._natural.X, expanding + (child._wish.ExpandWidth ? 1 : 0));
        foreach (var child in _children)
        {
            float width = child.Limit(child._natural.X + (child._wish.ExpandWidth ? spare / expanding : 0));
            float height = child._wish.ExpandHeight ? inner.Height : Math.Min(child._natural.Y, inner.Height);
            child.Arrange(new Rect(x, inner.Y + (inner.Height - height) / 2, width, height));
            x += width + _gap;
        }
    }

    private void ArrangeColumn(Rect inner)
    {
        float spare = inner.Height - (ContentHeight - 2 * _padding.Y), y = inner.Y;
        int expanding = 0;
        foreach (var child in _children) expanding += child._wish.ExpandHeight ? 1 : 0;
        foreach (var child in _children)
        {
            float width = child.Limit(child._wish.ExpandWidth ? inner.Width : Math.Min(child._natural.X, inner.Width));
            float height = Math.Max(0, child._natural.Y + (child._wish.ExpandHeight ? spare / expanding : 0));
            child.Arrange(new Rect(inner.X, y, width, height));
            y += height + _gap;
        }
    }

    private float Limit(float width) => Math.Max(0, _wish.MaxWidth > 0 ? Math.Min(width, _wish.MaxWidth) : width);
}
