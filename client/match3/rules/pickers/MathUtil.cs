using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;

namespace match3.tools;

/// <summary>Finds the best line, or cell, where urgent hits come before all others.</summary>
public static class MathUtil
{
    /// <summary>
    /// The places of the largest value that is not 0, among the selected places; an empty selection selects all.
    /// The other places are set to 0.
    /// </summary>
    public static List<int> GetMax(int[] array, List<int> selectIndex)
    {
        if (selectIndex.Count > 0)
            for (int i = 0; i < array.Length; i++)
                if (!selectIndex.Contains(i))
                    array[i] = 0;

        var places = new List<int>();
        int best = array[0];
        if (best != 0) places.Add(0);
        for (int i = 1; i < array.Length; i++)
        {
            if (array[i] > best)
            {
                best = array[i];
                places.Clear();
                places.Add(i);
            }
            else if (array[i] != 0 && array[i] == best)
            {
                places.Add(i);
            }
        }
        return places;
    }

    /// <summary>
    /// The line with the most hits of the first urgency; ties go on to the next. Where the tied lines have no hit of the
    /// next urgency one of them is drawn; lines still tied at the end give line 0.
    /// </summary>
    public static int GetMaxLineIndex(List<int[]> list) =>
        Decide(list.Count, (level, tied) => GetMax(list[level], tied), 0);

    public static List<ZCoordinate> GetMax(Dictionary<ZCoordinate, int[]> bombTargetDatas, int index, List<ZCoordinate> selectIndex)
    {
        List<ZCoordinate> cells = [.. bombTargetDatas.Keys];
        int[] values = [.. cells.Select(co => bombTargetDatas[co][index])];
        var best = GetMax(values, selectIndex.ConvertAll(co => cells.IndexOf(co)));
        for (int i = 0; i < cells.Count; i++) bombTargetDatas[cells[i]][index] = values[i];
        return best.ConvertAll(i => cells[i]);
    }

    /// <summary>The same choice among cells; a tie that is never broken gives (0, 0).</summary>
    public static ZCoordinate GetMaxIndex(Dictionary<ZCoordinate, int[]> bombTargetDatas) =>
        Decide(bombTargetDatas.Values.First().Length, (level, tied) => GetMax(bombTargetDatas, level, tied), ZCoordinate.Zero);

    private static T Decide<T>(int levels, Func<int, List<T>, List<T>> getMax, T undecided)
    {
        List<T> tied = [];
        for (int level = 0; level < levels; level++)
        {
            var best = getMax(level, tied);
            if (best.Count == 1) return best[0];
            if (best.Count > 1) tied = best;
            else if (tied.Count > 0) return tied[ZEraseRandom.Range(0, tied.Count - 1)];
        }
        return undecided;
    }
}
