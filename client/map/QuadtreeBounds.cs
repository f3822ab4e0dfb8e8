using System.Numerics;

namespace Cinderhold;

/// <summary>The space that a part of the map takes up.</summary>
public partial struct QuadtreeBounds
{
    public Vector2 minimum { get; set; }
    public Vector2 maximum { get; set; }
}
