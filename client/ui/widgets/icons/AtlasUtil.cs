using System;
using System.Collections.Generic;
using System.Text;

namespace Cinderhold;

/// <summary>Roman numerals, for the levels of soldiers.</summary>
public static class AtlasUtil
{
    private static readonly (int Value, string Sign)[] _signs =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    private static readonly Dictionary<int, string> _levels = [];

    /// <summary>Returns the level as a Roman numeral with one X for each ten, without larger symbols.</summary>
    public static string NumberToRomaAtlas(int number)
    {
        if (_levels.TryGetValue(number, out string? known)) return known;
        return _levels[number] = number <= 0 ? "" : new string('X', number / 10) + ToRoman(number % 10);
    }

    /// <summary>Returns a number up to 3999 as a Roman numeral; 0 returns an empty string.</summary>
    public static string ToRoman(int number)
    {
        if (number is < 0 or >= 4000) throw new ArgumentOutOfRangeException(nameof(number), "insert value betwheen 1 and 3999");
        var text = new StringBuilder();
        foreach (var (value, sign) in _signs)
            for (; number >= value; number -= value) text.Append(sign);
        return text.ToString();
    }

    public static void ResetStatic() => _levels.Clear();
}
