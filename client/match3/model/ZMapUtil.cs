using System;

namespace Cinderhold;

/// <summary>A grid of values over the board: weights, refill states, editor data.</summary>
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

    /// <summary>The value of a cell; outside the grid the one the grid was made with, also after <see cref="Clear"/>.</summary>
    public T Get(int x, int y) => IsInMap(x, y) ? _cells[x, y] : _initValue;

    public void Set(int x, int y, T v)
    {
        if (IsInMap(x, y)) _cells[x, y] = v;
    }
}
