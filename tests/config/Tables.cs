using System.Collections.Generic;
using System.IO;
using System.Linq;
using Selvane.Config;

namespace Cinderhold.Tests.Config;

/// <summary>Creates table containers from short texts: a line is a row, a tab separates two cells, "-" is an empty cell.</summary>
internal static class Tables
{
    public static byte[] Pack(params (string Name, string Rows)[] sheets) => Pack(null, sheets);

    public static byte[] Pack(Dictionary<string, Dictionary<string, int>>? types, params (string Name, string Rows)[] sheets)
    {
        var stream = new MemoryStream();
        ConfigFormatter.SerializeMeta(stream, Cells(sheets), types);
        return stream.ToArray();
    }

    public static Dictionary<string, string?[][]> Cells(params (string Name, string Rows)[] sheets) =>
        sheets.ToDictionary(s => s.Name, s => s.Rows.Split('\n').Select(Row).ToArray());

    public static IMetaItemSet Sheet(string rows, bool delayMode = false) =>
        ConfigFormatter.DeserializeMeta(Pack(("Sheet", rows))).GetMetaItemSet("Sheet", delayMode)!;

    /// <summary>Returns the first row of a sheet with a single row.</summary>
    public static IMetaKeyValueCollection FirstRow(string rows)
    {
        var sheet = Sheet(rows);
        sheet.MoveNext();
        return sheet.Current;
    }

    private static string?[] Row(string line) => line.Split('\t').Select(cell => cell == "-" ? null : cell).ToArray();
}
