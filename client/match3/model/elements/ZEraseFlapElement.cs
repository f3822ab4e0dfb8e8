namespace Cinderhold;

/// <summary>A flap that opens and closes every few moves. It blocks pieces only while it is active.</summary>
public sealed class ZEraseFlapElement : ZEraseElement
{
    private int _currentRound;

    public ZEraseFlapElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        IsActive = ElementParam.Bool(this, eleParam);
        _currentRound = ZEraseFlow.Running?.operationRound ?? 0;
    }

    /// <summary>The round in which the flap last opened or closed.</summary>
    public int currentRound { get => _currentRound; set => _currentRound = value; }
}
