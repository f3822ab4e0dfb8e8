using System;

namespace Cinderhold;

/// <summary>
/// Where each row of a list of mixed heights starts. A fling asks in every frame, so the heights are summed once for new
/// data and then searched.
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

    /// <summary>The sum of the heights before a row.</summary>
    public float Start(int index) => _starts[Math.Clamp(index, 0, Count)];

    /// <summary>The first row that ends beyond an offset, or just at it if that counts; <see cref="Count"/> when none does.</summary>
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
