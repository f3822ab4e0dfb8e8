using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A rectangle in a <see cref="QuadTree"/>. The y coordinate increases downward.</summary>
public struct QuadRect(float left, float top, float width, float height)
{
    private float m_XMin = left, m_YMin = top, m_Width = width, m_Height = height;

    public QuadRect(Rect source) : this(source.X, source.Y, source.Width, source.Height)
    {
    }

    public float x { readonly get => m_XMin; set => m_XMin = value; }
    public float y { readonly get => m_YMin; set => m_YMin = value; }
    public float width { readonly get => m_Width; set => m_Width = value; }
    public float height { readonly get => m_Height; set => m_Height = value; }

    // Setting one edge does not move the opposite edge.
    public float xMin { readonly get => m_XMin; set => (m_XMin, m_Width) = (value, xMax - value); }
    public float yMin { readonly get => m_YMin; set => (m_YMin, m_Height) = (value, yMax - value); }
    public float xMax { readonly get => m_XMin + m_Width; set => m_Width = value - m_XMin; }
    public float yMax { readonly get => m_YMin + m_Height; set => m_Height = value - m_YMin; }

    public static QuadRect MinMaxRect(float left, float top, float right, float bottom) => new(left, top, right - left, bottom - top);

    public static bool operator ==(QuadRect a, QuadRect b) => a.x == b.x && a.y == b.y && a.width == b.width && a.height == b.height;
    public static bool operator !=(QuadRect a, QuadRect b) => !(a == b);

    public void Set(float left, float top, float width, float height) => this = new QuadRect(left, top, width, height);

    /// <summary>
    /// Whether a point is inside the rectangle. The left and top edges are included, the right and bottom edges are not.
    /// </summary>
    public readonly bool Contains(float x, float y) => x >= xMin && x < xMax && y >= yMin && y < yMax;

    /// <summary>Whether two rectangles overlap. Rectangles that only touch each other do not overlap.</summary>
    public readonly bool Overlaps(QuadRect other) => other.xMax > xMin && other.xMin < xMax && other.yMax > yMin && other.yMin < yMax;

    public override readonly bool Equals(object? obj) =>
        obj is QuadRect other && x.Equals(other.x) && y.Equals(other.y) && width.Equals(other.width) && height.Equals(other.height);

    public override readonly int GetHashCode() =>
        x.GetHashCode() ^ width.GetHashCode() << 2 ^ y.GetHashCode() >> 2 ^ height.GetHashCode() >> 1;

    public override readonly string ToString() => ToString("F2");

    public readonly string ToString(string format)
    {
        object[] numbers = Array.ConvertAll([x, y, width, height], number => (object)number.ToString(format, CultureInfo.InvariantCulture));
        return string.Format("(x:{0}, y:{1}, width:{2}, height:{3})", numbers);
    }
}
