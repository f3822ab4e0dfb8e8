namespace Cinderhold;

/// <summary>An element of a <see cref="QuadTree"/>, with its data and the upper left corner of its rectangle.</summary>
public interface IQuadElement
{
    object? Data { get; }
    float x { get; }
    float y { get; }
}
