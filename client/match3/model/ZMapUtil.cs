using System;

namespace Cinderhold;

/// <summary>A grid with a value for each cell of the board, such as a weight or a refill state.</summary>
public sealed class ZMapUtil<T>
{
    private readonly T[,] _cells;
    private readonly int _width;
    private readonly int _height;
    private readonly T _initValue;

    public ZMapUtil(int w, int h, T initValue)
    {
        _width = w;
        _height = h;
        _initValue = initValue;
        _cells = new T[w, h];
        Clear(initValue);
    }

    public int width => _width;

    public int height => _height;

    public void Clear(T v)
    {
        for (int x = 0; x < _width; x++)
            for (int y = 0; y < _height; y++)
                _cells[x, y] = v;
    }

    public bool IsInMap(int x, int y) => (uint)x < (uint)_width && (uint)y < (uint)_height;

    /// <summary>
    /// Returns the value of a cell. Outside the grid this is the initial default value, even after <see cref="Clear"/>.
    /// </summary>
    public T Get(int x, int y) => IsInMap(x, y) ? _cells[x, y] : _initValue;

    public void Set(int x, int y, T v)
    {
        if (IsInMap(x, y)) _cells[x, y] = v;
    }
}
