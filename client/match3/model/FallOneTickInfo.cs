using System.Collections.Generic;

namespace Cinderhold;

/// <summary>What moved in one drop step.</summary>
public sealed class FallOneTickInfo
{
    public bool HasFalling { get; private set; }

    /// <summary>For each column whether a piece is on its way in it.</summary>
    public Dictionary<int, bool> DropInfo { get; } = [];

    public void Reset()
    {
        HasFalling = false;
        DropInfo.Clear();
    }

    public void AddDropInfo(int column, bool hasDrop)
    {
        DropInfo[column] = hasDrop;
        HasFalling |= hasDrop;
    }
}
