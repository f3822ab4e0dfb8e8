namespace Cinderhold;

/// <summary>The pieces that moved in one drop step.</summary>
public sealed class FallOneTickInfo
{
    private readonly bool[] _columns = new bool[ZEraseDefine.MAX_MAP_W];

    public bool HasFalling { get; private set; }

    /// <summary>Whether a piece is falling in the column.</summary>
    public bool this[int column] => _columns[column];

    public void Reset()
    {
        HasFalling = false;
        System.Array.Clear(_columns);
    }

    public void AddDropInfo(int column, bool hasDrop)
    {
        _columns[column] = hasDrop;
        HasFalling |= hasDrop;
    }
}
