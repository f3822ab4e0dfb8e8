using System.Collections;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A read-only view of a two-dimensional array. Later changes to the array are visible in the view.</summary>
public sealed class ReadOnly2DArray<T>(T[,] array) : IEnumerable<T>
{
    private readonly T[,] _array = array;

    public T this[int row, int column] => _array[row, column];

    public int GetLength(int dimension) => _array.GetLength(dimension);

    /// <summary>Returns every entry, null ones included. The second index changes fastest.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        for (int row = 0; row < _array.GetLength(0); row++)
            for (int column = 0; column < _array.GetLength(1); column++)
                yield return _array[row, column];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
