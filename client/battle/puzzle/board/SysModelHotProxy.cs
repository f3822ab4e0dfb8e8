using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The cells of a small match-three board. Its rules are implemented by the scripts.</summary>
public class SysModelHotProxy
{
    private static SysModelHotProxy? _instance;

    public int XLEN = 7, YLEN = 5;

    /// <summary>The pieces, row by row; null for an empty cell.</summary>
    public List<MatchItemHotProxy?> cellList = [];

    /// <summary>The only board. Setting this property does nothing.</summary>
    public static SysModelHotProxy Instance
    {
        get => _instance ??= new SysModelHotProxy();
        set { }
    }

    public static void ResetStatic() => _instance = null;

    public void InitCellList() => cellList = [.. new MatchItemHotProxy?[XLEN * YLEN]];

    public void SaveItem(MatchItemHotProxy item) => cellList[item.OrderX + item.OrderY * XLEN] = item;

    /// <summary>Moves a piece to a cell. The type and level of the piece are not changed.</summary>
    public void SaveItem(int x, int y, int type, int level, MatchItemHotProxy item)
    {
        (item.OrderX, item.OrderY) = (x, y);
        SaveItem(item);
    }

    public MatchItemHotProxy? GetItem(int x, int y) => x >= 0 && x < XLEN && y >= 0 && y < YLEN ? cellList[x + y * XLEN] : null;

    /// <summary>Does nothing, since the scripts create the pieces themselves.</summary>
    public void AddItem(object? matchData)
    {
    }
}
