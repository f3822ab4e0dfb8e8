using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>A cake with a stack of colored towels.</summary>
public sealed class ZEraseTowelElement : ZEraseElement
{
    private const int Taken = -1;

    /// <summary>The colors of the towels in order; -1 for a removed towel.</summary>
    public List<int> TowelList = [];

    /// <summary>The order of the colors: red, green, yellow, blue, purple.</summary>
    public List<int> ColorOrderList = [5, 4, 2, 1, 6];

    public ZEraseTowelElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape)
    {
        if (!string.IsNullOrEmpty(eleParam))
        {
            ZDataParseUtil.ParseEleParam(eleParam, TowelList);
            UpdateSortList(TowelList, ColorOrderList);
            CurrentLevel = TowelList.Count;
        }
        SetCommonValue(CommonIntKey.SQUARE, CurrentLevel);
    }

    /// <summary>Sorts colors by the color order. Colors that the order lacks are removed.</summary>
    public static void UpdateSortList(List<int> source, List<int> order)
    {
        int[] sorted = [.. order.SelectMany(color => source.Where(towel => towel == color))];
        source.Clear();
        source.AddRange(sorted);
    }

    /// <summary>Returns the indices of the next towels of a color; color 0 stands for any color.</summary>
    public List<int> GetTowelIndexList(int color, int num)
    {
        var indices = new List<int>();
        for (int i = 0; i < TowelList.Count; i++)
        {
            if (TowelList[i] == Taken || (color != 0 && TowelList[i] != color)) continue;
            indices.Add(i);
            if (indices.Count == num) break;
        }
        return indices;
    }

    /// <summary>Removes towels and returns their colors.</summary>
    public List<int> OnEraseTowel(List<int> indices)
    {
        var colors = new List<int>();
        foreach (int index in indices)
        {
            if ((uint)index >= (uint)TowelList.Count) continue;
            colors.Add(TowelList[index]);
            TowelList[index] = Taken;
        }
        ApplyEraseLevel(indices.Count);
        return colors;
    }
}
