using System;
using Cinderhold.Engine;

namespace ZGame;

// Random choices for everything that need not be reproducible. Rules use the seeded random source of the battle instead.
public static partial class GameUtils
{
    /// <summary>Shuffles an array so that no element keeps its position.</summary>
    public static void ArrayShuffle<T>(T[] array)
    {
        for (int i = array.Length - 1; i >= 0; i--)
        {
            int j = EngineRandom.Range(0, i);
            (array[i], array[j]) = (array[j], array[i]);
        }
    }

    /// <summary>Chooses an index with a probability proportional to its weight; -1 for an empty array.</summary>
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

        // The random number can equal the total, for which the last possible index is chosen.
        int last = Array.FindLastIndex(weights, weight => weight > 0);
        return last >= 0 ? last : weights.Length - 1;
    }
}
