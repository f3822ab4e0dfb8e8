using System;
using Cinderhold.Engine;

namespace ZGame;

// Picks from the engine's own chance: what must replay alike draws from the battle's seeded source instead.
public static partial class GameUtils
{
    /// <summary>Shuffles in place so that no entry stays where it was.</summary>
    public static void ArrayShuffle<T>(T[] array)
    {
        for (int i = array.Length - 1; i >= 0; i--)
        {
            int j = EngineRandom.Range(0, i);
            (array[i], array[j]) = (array[j], array[i]);
        }
    }

    /// <summary>An index, chosen in proportion to its weight; -1 when there is none.</summary>
    public static int RandomIndexByWeight(int[] weights)
    {
        int total = 0;
        foreach (int weight in weights) total += weight;

        float left = EngineRandom.Range(0f, total);
        for (int i = 0; i < weights.Length; i++)
        {
            if (left < weights[i]) return i;
            left -= weights[i];
        }

        // The draw may be the whole total: then the last one that can be chosen is.
        int last = Array.FindLastIndex(weights, weight => weight > 0);
        return last >= 0 ? last : weights.Length - 1;
    }
}
