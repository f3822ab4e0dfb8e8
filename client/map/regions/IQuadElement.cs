namespace Cinderhold;

/// <summary>What a <see cref="QuadTree"/> holds: some data, and the upper left corner of its rectangle.</summary>
public interface IQuadElement
{
    object? Data { get; }
    float x { get; }
    float y { get; }
}
