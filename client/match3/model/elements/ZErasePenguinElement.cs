namespace Cinderhold;

/// <summary>A penguin. It jumps up by one cell after each round in which it did not fall.</summary>
public sealed class ZErasePenguinElement(ZElementName elementName, string? eleParam, ZCellShape shape)
    : ZEraseFlyingCollectElement(elementName, eleParam, shape)
{
    public const ZDirection JumpDir = ZDirection.TOP;

    private ZCoordinate _jumpBeforeCo = ZCoordinate.Invalid;
    private bool _hasFall;

    public override void SetCoordinate(ZCoordinate co)
    {
        base.SetCoordinate(co);
        if (_jumpBeforeCo == ZCoordinate.Invalid) _jumpBeforeCo = _coordinate;
    }

    public override void FallEnd()
    {
        _hasFall = true;
        _jumpBeforeCo = _coordinate;
    }

    public void OnRoundEnd()
    {
        _hasFall = false;
        _jumpBeforeCo = _coordinate;
    }

    public void OnJump(ZCoordinate target)
    {
        _jumpBeforeCo = target;
        _hasFall = false;
    }

    public ZCoordinate GetJumpTargetCoordinate() => _coordinate + JumpDir;

    /// <summary>Whether the penguin can jump: it neither fell nor moved, and the piece above it can be swapped.</summary>
    public bool CanJump(ZEraseMap map)
    {
        if (_hasFall || dropInfo.hasMove || _coordinate.y != _jumpBeforeCo.y) return false;
        if (!map.IsInsideAndNotNull(GetJumpTargetCoordinate(), out var above)) return false;

        var piece = above.Get(ZElementLayer.OBJECT, ZCellShape.CENTER);
        return piece is { canSwap: true } && piece.group != ZElementGroup.PENGUIN &&
            above.GetTopElement(ZElementLayer.SAND)?.group != ZElementGroup.CURTAIN;
    }
}
