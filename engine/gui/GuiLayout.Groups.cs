using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

// Areas, rows, columns and scroll views. The first pass measures: it creates a node for each call. The second pass makes the same
// calls in the same order and reads the positions from these nodes.
public static partial class GuiLayout
{
    private const float Margin = 10, LooseGap = 8;

    private readonly record struct OpenGroup(GuiNode Node, float ScrolledBefore, Rect? Area);

    private static readonly GuiStyle _plain = new();
    private static readonly List<GuiNode> _nodes = [];
    private static readonly Stack<OpenGroup> _open = [];
    private static int _next;
    private static float _scrolled, _looseY = Margin;

    private static bool NeedsSize => Gui.IsMeasuring || _open.Count == 0;
    private static bool IsInRow => _open.TryPeek(out var group) && group.Node.Is == GuiNode.Kind.Row;

    /// <summary>A column in a given rectangle. Only valid inside <see cref="Gui.Run"/>.</summary>
    public static GuiScope Area(Rect place, GuiStyle? style = null)
    {
        Open(GuiNode.Kind.Column, style, default, place);
        return new GuiScope(Close);
    }

    public static GuiScope Row(GuiStyle? style = null, GuiSize size = default)
    {
        Open(GuiNode.Kind.Row, style, size);
        return new GuiScope(Close);
    }

    public static GuiScope Column(GuiStyle? style = null, GuiSize size = default)
    {
        Open(GuiNode.Kind.Column, style, size);
        return new GuiScope(Close);
    }

    /// <summary>A column that fills the available room and shows a scroll bar when its content is higher.</summary>
    public static GuiScope ScrollView(ref Vector2 position, GuiStyle? style = null)
    {
        var node = Open(GuiNode.Kind.Scroll, style, GuiSize.Filling);
        var view = Shifted(node.Place);
        if (!Gui.IsMeasuring) position.Y = Gui.ScrollBar(view, node.ContentHeight, position.Y);
        _scrolled += position.Y;
        GuiPainter.BeginClip(view);
        return new GuiScope(static () =>
        {
            GuiPainter.EndClip();
            Close();
        });
    }

    /// <summary>A window over a darkened background. While it is shown, nothing else takes input.</summary>
    /// <param name="scroll">The scroll position of a title that is too long for the window.</param>
    public static GuiScope ModalWindow(Rect place, GuiContent title, ref Vector2 scroll)
    {
        var screen = new Rect { Size = Gui.Size };
        var style = Gui.Skin.Window;
        Gui.Overlay(screen);
        Gui.Box(screen, _plain with { Face = Gui.Skin.Shade });
        Area(place, style);
        var text = style with { Face = default, Edge = default, Padding = default };
        float width = place.Width - 2 * style.Padding.X - 2 * Gui.BarWidth;
        using (Column(size: new GuiSize(Height: Math.Min(Measure(title, text, width).Y, MostTitleHeight), ExpandWidth: true)))
        using (ScrollView(ref scroll))
            Label(title, text, new GuiSize(width));
        return new GuiScope(static () =>
        {
            Close();
            GuiPainter.EndOverlay();
        });
    }

    /// <summary>The height of the title in a modal window of this width.</summary>
    public static float TitleHeight(GuiContent title, float width)
    {
        var style = Gui.Skin.Window;
        return Math.Min(Measure(title, style, width - 2 * Gui.BarWidth).Y - 2 * style.Padding.Y, MostTitleHeight);
    }

    private static float MostTitleHeight => Gui.Size.Y * 0.6f;

    internal static void BeginPass()
    {
        _open.Clear();
        _next = 0;
        _scrolled = 0;
        _looseY = Margin;
    }

    private static GuiNode Open(GuiNode.Kind kind, GuiStyle? style, GuiSize size, Rect? area = null)
    {
        if (!Gui.IsRunning || area == null && _open.Count == 0)
            throw new InvalidOperationException("Groups lie in an area, and areas are shown inside Gui.Run");
        style ??= _plain;
        var node = NextNode();
        if (Gui.IsMeasuring) node.Begin(kind, size, area == null ? _open.Peek().Node : null, style.Padding, style.Gap);
        _open.Push(new OpenGroup(node, _scrolled, area));
        if (area != null) _scrolled = 0;
        Gui.Box(Shifted(node.Place), style);
        return node;
    }

    private static void Close()
    {
        (var node, _scrolled, var area) = _open.Pop();
        if (!Gui.IsMeasuring) return;
        node.MeasureGroup();
        if (area is { } place) node.Arrange(place);
    }

    private static Rect Next(Vector2 content, GuiSize size)
    {
        if (_open.Count == 0)
        {
            LastPlace = new Rect(Margin, _looseY, content.X, content.Y);
            _looseY += content.Y + LooseGap;
            return LastPlace;
        }
        var node = NextNode();
        if (Gui.IsMeasuring)
        {
            node.Begin(GuiNode.Kind.Control, size, _open.Peek().Node);
            node.SetContentSize(content);
        }
        return LastPlace = Shifted(node.Place);
    }

    private static GuiNode NextNode()
    {
        if (_next == _nodes.Count) _nodes.Add(new GuiNode());
        return _nodes[_next++];
    }

    private static Rect Shifted(Rect place) => place with { Y = place.Y - _scrolled };
}
