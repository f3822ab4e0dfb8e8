using System;

namespace Cinderhold;

/// <summary>
/// The random numbers of the running battle. The number and the order of the draws determine the battle: one draw more or less
/// changes everything after it.
/// </summary>
public static class ZEraseRandom
{
    private static ZConsistentRandom? _randomGen;

    private static ZConsistentRandom Generator =>
        _randomGen ?? throw new InvalidOperationException("The battle's random source was not seeded: call ZEraseRandom.Init first");

    /// <summary>The seed for battles that specify none; null uses the clock. It is set for battles that the journey plays.</summary>
    public static int? FixedSeed { get; set; }

    public static void Init(int seed) => _randomGen = new ZConsistentRandom(seed);

    public static void ResetStatic() => _randomGen = null;

    public static int Range(int min, int max) => Generator.Range(min, max);

    public static T RandomElement<T>(T[] array) => array[Range(0, array.Length - 1)];

    /// <summary>Chooses a value by its weight, or the last value when all weights are 0. Always takes one draw.</summary>
    public static T RandomElementByWeight<T>(T[] values, int[] weights)
    {
        int total = 0;
        foreach (int weight in weights) total += weight;

        // The calculation uses single precision, since recorded battles depend on its rounding.
        float left = (float)(Generator.Random() * total);
        for (int i = 0; i < weights.Length; i++)
        {
            float weight = weights[i];
            if (left < weight) return values[i];
            left -= weight;
        }
        return values[^1];
    }

    /// <summary>Shuffles the array in place. Takes one draw for each entry, including the first.</summary>
    public static T[] ArrayShuffle<T>(T[] array)
    {
        for (int i = array.Length - 1; i >= 0; i--)
        {
            int j = Range(0, i);
            (array[i], array[j]) = (array[j], array[i]);
        }
        return array;
    }

    /// <summary>Returns an array of flags in which a number of random entries are true.</summary>
    public static bool[] RandomPut(int size, int count)
    {
        var flags = new bool[size];
        Array.Fill(flags, true, 0, Math.Clamp(count, 0, size));
        return count < size ? ArrayShuffle(flags) : flags;
    }
}
