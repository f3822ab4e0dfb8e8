using System.Numerics;

namespace Cinderhold;

/// <summary>A straight section of a border, between the grids of two corners.</summary>
public class BoundLine(Vector3 start, Vector3 end)
{
    public Vector3 start = start, end = end;

    // The following fields are set when the mesh is created.
    public int preLineTurn, nextLineTurn;
    public int length;
    public BoundLine? preLine, nextLine;

    public void Reverse() => (start, end) = (end, start);
}
