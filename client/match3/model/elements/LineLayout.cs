using System;

namespace Cinderhold;

/// <summary>Calculates the cells of a straight element, from its tail to the end that it points to.</summary>
internal static class LineLayout
{
    public static ZCoordinate[] Cells(ZCoordinate tail, ZDirection direction, int width, int height)
    {
        var cells = new ZCoordinate[width * height];
        int length = direction switch
        {
            ZDirection.LEFT or ZDirection.RIGHT => width,
            ZDirection.TOP or ZDirection.BOTTOM => height,
            _ => 0,
        };
        for (int i = 0; i < Math.Min(length, cells.Length); i++, tail += direction) cells[i] = tail;
        return cells;
    }
}
