/*
 * Finds rectangles by area without testing all of them. Insert descends from a node through the
 * quadrants, creating child nodes as needed, and appends the element to the linked list of the
 * node where it stops. Query walks the same quadrants and tests the elements of each node it
 * visits. The element that Insert returns is the handle for UpdateElement and Remove; it knows its
 * node, so neither has to search for it.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// A node of a quadtree for rectangles. Each rectangle is stored in the smallest node that contains it completely. The tree is not
/// thread-safe.
/// </summary>
public class QuadTree(float left, float top, float width, float height, QuadTree? parent, int level)
{
    public class QuadElement : IQuadElement
    {
        /// <summary>
        /// Null while the element is in no node. Insert and Unlink keep it in step with the links
        /// below.
        /// </summary>
        internal QuadTree? quadNode;
        internal float left, top, right, bottom;
        internal QuadElement? prev, next;

        public object? Data { get; set; }
        public float x => left;
        public float y => top;

        /// <summary>
        /// Changes only the edges. The element stays in its node, so UpdateElement has to check
        /// afterwards whether that node still fits.
        /// </summary>
        public void Set(float left, float top, float width, float height)
        {
            this.left = left;
            this.top = top;
            right = left + width;
            bottom = top + height;
        }
    }

    /// <summary>
    /// Nodes of this level are not divided further. With a root of level 0 that is 640 wide, the
    /// smallest nodes are 640 / 64 = 10 wide.
    /// </summary>
    public const int MAX_LEVEL = 6;

    private readonly float m_centerX = left + width / 2, m_centerY = top + height / 2;

    // The child nodes: upper left, upper right, lower left, lower right.
    private QuadTree? m_region0, m_region1, m_region2, m_region3;
    private QuadElement? m_headElement, m_tailElement;
    private readonly int m_level = level;

    public QuadTree(float left, float top, float width, float height) : this(left, top, width, height, null, 0)
    {
    }

    public QuadRect Bound { get; } = new(left, top, width, height);
    public QuadTree? Parent { get; } = parent;

    /// <summary>Whether a rectangle is inside another one, including the edges.</summary>
    public static bool InCurenntBound(QuadRect bound, float left, float top, float width, float height) =>
        left >= bound.xMin && top >= bound.yMin && left + width <= bound.xMax && top + height <= bound.yMax;

    public IQuadElement Insert(float left, float top, float width, float height, object? data)
    {
        var element = new QuadElement { Data = data };
        element.Set(left, top, width, height);
        Insert(element);
        return element;
    }

    public void Remove(IQuadElement? element)
    {
        if (element is not QuadElement held) return;
        // The element is unlinked from its own node, so this works from any node of the tree. A
        // second call finds no node and changes nothing. Nodes that become empty are kept.
        held.quadNode?.Unlink(held);
        held.Data = null;
    }

    /// <summary>Changes the rectangle of an element in this tree.</summary>
    public void UpdateElement(IQuadElement element, float left, float top, float width, float height)
    {
        var moved = (QuadElement)element;
        moved.Set(left, top, width, height);
        // A removed element has no node; it gets the new rectangle but is not inserted again.
        if (moved.quadNode is not { } home) return;
        // Climbs to the nearest ancestor that contains the new rectangle. The root is accepted in
        // any case, so a rectangle beyond its bounds still has a place.
        var node = home;
        while (node.Parent != null && !InCurenntBound(node.Bound, left, top, width, height)) node = node.Parent;
        if (node == home) return;
        // Must come before Insert, which overwrites the node and prev and expects next to be null
        // already.
        home.Unlink(moved);
        node.Insert(moved);
    }

    /// <summary>Adds the elements that overlap a rectangle to the result. Elements that only touch it are not included.</summary>
    public void Query(float left, float top, float width, float height, ref List<IQuadElement>? resultList) =>
        Collect(left, top, left + width, top + height, resultList ??= []);

    private void Collect(float left, float top, float right, float bottom, List<IQuadElement> found)
    {
        // Elements that cross a center line of this node are stored here and not in a child, so
        // its own list is tested before descending.
        for (var element = m_headElement; element != null; element = element.next)
            if (element.left < right && element.right > left && element.top < bottom && element.bottom > top) found.Add(element);
        // Opposite sides can both be true. With the center at 50, a query from 40 to 60 goes west
        // as 40 to 50 and east as 50 to 60.
        bool west = left < m_centerX, east = right > m_centerX, upper = top < m_centerY, lower = bottom > m_centerY;
        float westEnd = Math.Min(right, m_centerX), eastStart = Math.Max(left, m_centerX);
        float upperEnd = Math.Min(bottom, m_centerY), lowerStart = Math.Max(top, m_centerY);
        if (west && upper) m_region0?.Collect(left, top, westEnd, upperEnd, found);
        if (east && upper) m_region1?.Collect(eastStart, top, right, upperEnd, found);
        if (west && lower) m_region2?.Collect(left, lowerStart, westEnd, bottom, found);
        if (east && lower) m_region3?.Collect(eastStart, lowerStart, right, bottom, found);
    }

    private void Insert(QuadElement element)
    {
        // QuadrantOf creates a missing child, so the level has to be checked before it is called.
        var node = this;
        while (node.m_level < MAX_LEVEL && node.QuadrantOf(element) is { } quadrant) node = quadrant;
        (element.quadNode, element.prev) = (node, node.m_tailElement);
        if (node.m_tailElement == null) node.m_headElement = element;
        else node.m_tailElement.next = element;
        node.m_tailElement = element;
    }

    /// <summary>Returns the child node that contains an element; null if the element crosses a center line.</summary>
    private QuadTree? QuadrantOf(QuadElement element)
    {
        // Touching a center line is not crossing it. With the center at 50, an element from 10 to
        // 50 goes west, one from 50 to 60 goes east, and one from 45 to 55 stays in this node.
        bool west = element.right <= m_centerX, east = element.left >= m_centerX;
        bool upper = element.bottom <= m_centerY, lower = element.top >= m_centerY;
        if (upper && west) return m_region0 ??= Child(Bound.xMin, Bound.yMin, m_centerX, m_centerY);
        if (upper && east) return m_region1 ??= Child(m_centerX, Bound.yMin, Bound.xMax, m_centerY);
        if (lower && west) return m_region2 ??= Child(Bound.xMin, m_centerY, m_centerX, Bound.yMax);
        if (lower && east) return m_region3 ??= Child(m_centerX, m_centerY, Bound.xMax, Bound.yMax);
        return null;
    }

    /// <summary>
    /// Passes itself as the parent, which UpdateElement needs for climbing.
    /// </summary>
    private QuadTree Child(float left, float top, float right, float bottom) =>
        new(left, top, right - left, bottom - top, this, m_level + 1);

    private void Unlink(QuadElement element)
    {
        // A missing neighbor means that the element is at that end of the list, so the node's head
        // or tail has to move instead.
        if (element.prev == null) m_headElement = element.next;
        else element.prev.next = element.next;
        if (element.next == null) m_tailElement = element.prev;
        else element.next.prev = element.prev;
        element.prev = null;
        element.next = null;
        element.quadNode = null;
    }
}
