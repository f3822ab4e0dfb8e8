using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Cinderhold;

/// <summary>The coordinates of a cell. x grows to the right and y upwards; (0, 0) is the lower left cell.</summary>
public struct ZCoordinate(int posX, int posY) : IEquatable<ZCoordinate>, IEqualityComparer<ZCoordinate>
{
    public int x = posX;
    public int y = posY;

    public static readonly ZCoordinate Zero = new(0, 0);
    public static readonly ZCoordinate Left = new(-1, 0);
    public static readonly ZCoordinate Right = new(1, 0);
    public static readonly ZCoordinate Top = new(0, 1);
    public static readonly ZCoordinate Bottom = new(0, -1);

    /// <summary>The result of a search that found no cell.</summary>
    public static readonly ZCoordinate Invalid = new(-1, -1);

    /// <summary>Returns the neighbor in a direction, or the cell itself when the value is not one of the eight directions.</summary>
    // The rules look up neighbors many times in a tick, so the direction's bits are converted into a step directly.
    public static ZCoordinate operator +(ZCoordinate at, ZDirection direction)
    {
        int bits = (int)direction;
        bool isDirection = (bits & 0b1100_1100) == 0 && (bits & (bits >> 1) & 0b0001_0001) == 0;
        return isDirection ? new(at.x + (bits >> 1 & 1) - (bits & 1), at.y + (bits >> 4 & 1) - (bits >> 5 & 1)) : at;
    }

    public static ZCoordinate operator +(ZCoordinate a, ZCoordinate b) => new(a.x + b.x, a.y + b.y);
    public static ZCoordinate operator -(ZCoordinate a, ZCoordinate b) => new(a.x - b.x, a.y - b.y);
    public static ZCoordinate operator *(ZCoordinate a, int s) => new(a.x * s, a.y * s);
    public static bool operator ==(ZCoordinate a, ZCoordinate b) => a.x == b.x && a.y == b.y;
    public static bool operator !=(ZCoordinate a, ZCoordinate b) => !(a == b);

    public readonly bool Equals(ZCoordinate other) => this == other;
    public readonly bool Equals(ZCoordinate a, ZCoordinate b) => a == b;
    public override readonly bool Equals(object? obj) => obj is ZCoordinate other && this == other;
    public override readonly int GetHashCode() => y | (x << 10);
    public readonly int GetHashCode(ZCoordinate a) => a.GetHashCode();

    public readonly bool IsInBox(int w, int h) => (uint)x < (uint)w && (uint)y < (uint)h;

    /// <summary>Whether the two cells share an edge.</summary>
    public readonly bool IsConnect(ZCoordinate other) => Math.Abs(x - other.x) + Math.Abs(y - other.y) == 1;

    /// <summary>Returns the center of the cell in board pixels.</summary>
    public readonly Vector2 ToMapPosition() =>
        new((x + 0.5f) * ZEraseDefine.CELL_SIZE, (y + 0.5f) * ZEraseDefine.CELL_SIZE);

    /// <summary>Returns the middle of the cell's lower edge in board pixels.</summary>
    public readonly Vector2 CurtainEffectToMapPos() =>
        new((x + 0.5f) * ZEraseDefine.CELL_SIZE, y * ZEraseDefine.CELL_SIZE);

    /// <summary>
    /// Returns the direction of one cell as seen from another. Only the signs of the differences count, so a knight's move gives a
    /// diagonal.
    /// </summary>
    public static ZDirection MakeDirection(ZCoordinate from, ZCoordinate to)
    {
        var step = to - from;
        var horizontal = step.x < 0 ? ZDirection.LEFT : step.x > 0 ? ZDirection.RIGHT : ZDirection.NONE;
        var vertical = step.y > 0 ? ZDirection.TOP : step.y < 0 ? ZDirection.BOTTOM : ZDirection.NONE;
        return horizontal | vertical;
    }

    /// <summary>Returns the distance between two cells in board pixels.</summary>
    public static float GetDistance(ZCoordinate a, ZCoordinate b)
    {
        var step = a - b;
        return MathF.Sqrt(step.x * step.x + step.y * step.y) * ZEraseDefine.CELL_SIZE;
    }

    /// <summary>Returns the middle of several cells in board pixels.</summary>
    public static Vector2 GetCosMidPos(IReadOnlyCollection<ZCoordinate> coordinates)
    {
        int sumX = 0, sumY = 0;
        foreach (var coordinate in coordinates)
        {
            var center = coordinate.ToMapPosition();
            sumX += (int)center.X;
            sumY += (int)center.Y;
        }

        return new Vector2(sumX, sumY) / coordinates.Count;
    }

    public override readonly string ToString() => string.Format(CultureInfo.InvariantCulture, "<{0},{1}>", x, y);
}
