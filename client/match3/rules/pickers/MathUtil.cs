using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;

namespace match3.tools;

/// <summary>Finds the line or cell with the highest score, comparing priority levels one after another.</summary>
public static class MathUtil
{
    /// <summary>
    /// Returns the indices of the largest value other than 0 among the selected indices; an empty selection means all. Values
    /// outside the selection are set to 0.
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
    /// Returns the line with the most hits of the highest priority. Ties are decided by the next priority; if the tied lines have
    /// no hit there, one of them is drawn. If lines are still tied at the end, the result is line 0.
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

    /// <summary>Returns the best cell in the same way. If cells are still tied at the end, the result is (0, 0).</summary>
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
