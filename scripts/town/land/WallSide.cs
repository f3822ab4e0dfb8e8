using System.Numerics;

/// <summary>One side of a won area along which the wall is built.</summary>
public sealed class WallSide(int column, int row, int direction)
{
    /// <summary>The directions as the path finder numbers them: the area's sides towards +x, +y, -x and -y.</summary>
    public const int UpperRight = 0, UpperLeft = 1, LowerLeft = 2, LowerRight = 3;

    public readonly int Column = column, Row = row, Direction = direction;

    public int OutX => Direction == UpperRight ? 1 : Direction == LowerLeft ? -1 : 0;
    public int OutY => Direction == UpperLeft ? 1 : Direction == LowerRight ? -1 : 0;

    public Vector2 Outward => new(OutX, OutY);
    public Vector2 Along => OutX == 0 ? Vector2.UnitX : Vector2.UnitY;

    /// <summary>The middle of the side, on the edge of the area, in tiles.</summary>
    public Vector2 Middle => AreaSet.Middle(Column + Row * AreaSet.Side) + Outward * (AreaSet.Tiles / 2f);
}
