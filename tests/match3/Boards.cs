using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Tests.Match3;

/// <summary>Creates boards from text: one letter for each cell, the top row first.</summary>
public static class Boards
{
    private static readonly Dictionary<char, string> _names = new()
    {
        ['a'] = "NORMAL_A",
        ['b'] = "NORMAL_B",
        ['c'] = "NORMAL_C",
        ['d'] = "NORMAL_D",
        ['e'] = "NORMAL_E",
        ['f'] = "NORMAL_F",
        ['-'] = "LINE_H",
        ['|'] = "LINE_V",
        ['*'] = "BOMB",
        ['@'] = "COLOR_ERASE",
        ['>'] = "SQUARE_ERASE",
        ['.'] = "EMPTY",
        ['?'] = "RANDOM",
        ['#'] = "NULL",
        [' '] = "AIR",
        ['w'] = "WOOD_1",
        ['W'] = "WOOD_2",
        ['s'] = "SAFEBOX_0",
    };

    /// <summary>Creates a level in which new pieces enter at the top of every column.</summary>
    public static ZEraseMapData Level(string rows, string spawns = "abcde")
    {
        string[] lines = rows.Split('/');
        int width = lines[0].Length, height = lines.Length;
        var data = new ZEraseMapData { width = width, height = height, Source = "test" };
        data.layers.Add(new ZEraseMapData.LayerData
        {
            layer = "OBJECT",
            elements = [.. Enumerable.Range(0, width * height).Select(i => _names[lines[height - 1 - i / width][i % width]])],
        });
        data.creators.Add(new ZEraseMapData.CreatorData
        {
            elements = [.. spawns.Select(spawn => new ZEraseMapData.KeyValue(_names[spawn], 1, 0, 0))],
        });
        data.genPositions = [.. Enumerable.Range(0, width).Select(x => new ZEraseMapData.GenPos(x, height - 1, 0))];
        return data;
    }

    /// <summary>Writes an element into a cell of a level. A layer that the level lacks is added.</summary>
    public static void Put(this ZEraseMapData level, string layer, int x, int y, string name, string param = "")
    {
        var data = level.layers.Find(entry => entry.layer == layer);
        if (data == null)
        {
            data = new ZEraseMapData.LayerData { layer = layer, elements = [.. Enumerable.Repeat("EMPTY", level.width * level.height)] };
            level.layers.Add(data);
        }
        if (data.eleParams.Length == 0) data.eleParams = [.. data.elements.Select(_ => "")];
        data.elements[x + y * level.width] = name;
        data.eleParams[x + y * level.width] = param;
    }

    public static ZEraseMap Map(string rows, string spawns = "abcde", Action<ZEraseMapData>? change = null)
    {
        var data = Level(rows, spawns);
        data.levelProperty.isAutoShuffle = false;
        change?.Invoke(data);
        return new ZEraseMap(data, true);
    }

    public static string Text(ZEraseMap map) => string.Join("/", Enumerable.Range(0, map.height).Reverse()
        .Select(y => string.Concat(Enumerable.Range(0, map.width).Select(x => Letter(map, x, y)))));

    private static char Letter(ZEraseMap map, int x, int y)
    {
        if (map.GetCell(x, y) is not { } cell) return map.IsAirCell(new ZCoordinate(x, y)) ? ' ' : '#';
        string? name = cell.Object?.name.ToString();
        return name == null ? '.' : _names.FirstOrDefault(pair => pair.Value == name, new KeyValuePair<char, string>('!', "")).Key;
    }
}
