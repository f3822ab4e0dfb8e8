using System;

namespace Cinderhold;

/// <summary>
/// The one source of chance for the running battle. How many draws are taken, and in which order, decides everything
/// that follows: a draw more or less changes the rest of the battle.
/// </summary>
public static class ZEraseRandom
{
    private static ZConsistentRandom? _randomGen;

    private static ZConsistentRandom Generator =>
        _randomGen ?? throw new InvalidOperationException("The battle's random source was not seeded: call ZEraseRandom.Init first");

    /// <summary>The seed of battles that bring none, in place of the clock: set for a game that the journey plays.</summary>
    public static int? FixedSeed { get; set; }

    public static void Init(int seed) => _randomGen = new ZConsistentRandom(seed);

    public static void ResetStatic() => _randomGen = null;

    public static int Range(int min, int max) => Generator.Range(min, max);

    public static T RandomElement<T>(T[] array) => array[Range(0, array.Length - 1)];

    /// <summary>One value, chosen by its weight; the last one when all weights are 0. Always one draw.</summary>
    public static T RandomElementByWeight<T>(T[] values, int[] weights)
    {
        int total = 0;
        foreach (int weight in weights) total += weight;

        // Single precision from here on: recorded battles depend on its rounding.
        float left = (float)(Generator.Random() * total);
        for (int i = 0; i < weights.Length; i++)
        {
            float weight = weights[i];
            if (left < weight) return values[i];
            left -= weight;
        }
        return values[^1];
    }

    /// <summary>Shuffles in place, one draw for each entry, the first one included.</summary>
    public static T[] ArrayShuffle<T>(T[] array)
    {
        for (int i = array.Length - 1; i >= 0; i--)
        {
            int j = Range(0, i);
            (array[i], array[j]) = (array[j], array[i]);
        }
        return array;
    }

    /// <summary>As many flags as size, count of them set at random places.</summary>
    public static bool[] RandomPut(int size, int count)
    {
        var flags = new bool[size];
        Array.Fill(flags, true, 0, Math.Clamp(count, 0, size));
        return count < size ? ArrayShuffle(flags) : flags;
    }
}
