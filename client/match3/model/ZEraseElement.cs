namespace Cinderhold;

/// <summary>A thing on the board.</summary>
public partial class ZEraseElement
{
    private ZCoordinate _coordinate;
    private bool _ignoreMatchErase;

    public ZCoordinate coordinate => _coordinate;

    public bool IgnoreMatchErase => _ignoreMatchErase;

    public void LockMatchErase(bool ignore) => _ignoreMatchErase = ignore;

    public virtual void SetCoordinate(ZCoordinate co) => _coordinate = co;
}
