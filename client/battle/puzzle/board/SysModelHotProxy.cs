using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The cells of a small match-three board whose rules are the scripts'.</summary>
public class SysModelHotProxy
{
    private static SysModelHotProxy? _instance;

    public int XLEN = 7, YLEN = 5;

    /// <summary>Row by row; null for an empty cell.</summary>
    public List<MatchItemHotProxy?> cellList = [];

    /// <summary>There is one board: assigning another does nothing.</summary>
    public static SysModelHotProxy Instance
    {
        get => _instance ??= new SysModelHotProxy();
        set { }
    }

    public static void ResetStatic() => _instance = null;

    public void InitCellList() => cellList = [.. new MatchItemHotProxy?[XLEN * YLEN]];

    public void SaveItem(MatchItemHotProxy item) => cellList[item.OrderX + item.OrderY * XLEN] = item;

    /// <summary>Moves a piece to a cell. Its type and level stay as they are.</summary>
    public void SaveItem(int x, int y, int type, int level, MatchItemHotProxy item)
    {
        (item.OrderX, item.OrderY) = (x, y);
        SaveItem(item);
    }

    public MatchItemHotProxy? GetItem(int x, int y) => x >= 0 && x < XLEN && y >= 0 && y < YLEN ? cellList[x + y * XLEN] : null;

    /// <summary>Does nothing: scripts make their pieces themselves.</summary>
    public void AddItem(object? matchData)
    {
    }
}
