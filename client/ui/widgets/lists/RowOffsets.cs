using System;

namespace Cinderhold;

/// <summary>
/// The start offsets of rows with different heights. They are calculated once for new data, since they are searched in every frame
/// of a fast scroll.
/// </summary>
internal sealed class RowOffsets
{
    private float[] _starts = [0];

    public int Count { get; private set; }

    public void Measure(int count, Func<int, float> heightOf)
    {
        if (_starts.Length <= count) _starts = new float[2 * count + 1];
        Count = count;
        for (var i = 0; i < count; i++) _starts[i + 1] = _starts[i] + MathF.Max(0, heightOf(i));
    }

    /// <summary>Returns the sum of the heights of all previous rows.</summary>
    public float Start(int index) => _starts[Math.Clamp(index, 0, Count)];

    /// <summary>
    /// Returns the first row that ends after an offset, or exactly at the offset if that is included; <see cref="Count"/> if there
    /// is none.
    /// </summary>
    public int FirstEndingAfter(float offset, bool orAt)
    {
        int low = 0, high = Count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (orAt ? _starts[middle + 1] >= offset : _starts[middle + 1] > offset) high = middle;
            else low = middle + 1;
        }
        return low;
    }
}
