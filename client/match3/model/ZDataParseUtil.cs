using System;
using System.Collections.Generic;
using System.Globalization;

namespace Cinderhold;

public static class ZDataParseUtil
{
    /// <summary>Parses "value:count" pairs separated by '|' and adds each value to the list as often as its count says.</summary>
    public static void ParseEleParam(string? eleParam, List<int> list)
    {
        if (string.IsNullOrEmpty(eleParam)) return;
        foreach (string pair in eleParam.Split('|'))
        {
            var parts = pair.Split(':');
            if (parts.Length < 2 || !TryInt(parts[0], out int value) || !TryInt(parts[1], out int count))
                throw new FormatException($"expected value:count pairs divided by '|', got '{eleParam}'");
            for (int i = 0; i < count; i++) list.Add(value);
        }
    }

    private static bool TryInt(string text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
