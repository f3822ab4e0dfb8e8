using System.Collections;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A view over a two-dimensional array: changes to the array show through.</summary>
public sealed class ReadOnly2DArray<T>(T[,] array) : IEnumerable<T>
{
    private readonly T[,] _array = array;

    public T this[int row, int column] => _array[row, column];

    public int GetLength(int dimension) => _array.GetLength(dimension);

    /// <summary>Every entry, empty ones too, the first index outermost.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        for (int row = 0; row < _array.GetLength(0); row++)
            for (int column = 0; column < _array.GetLength(1); column++)
                yield return _array[row, column];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
