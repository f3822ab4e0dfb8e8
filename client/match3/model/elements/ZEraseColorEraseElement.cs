namespace Cinderhold;

/// <summary>The special piece that clears all pieces of one color. A level can disable tapping it.</summary>
public sealed class ZEraseColorEraseElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    private readonly bool _prohibitColorEraseClick = eleParam == "1";
    private bool _isTriggered;

    public override bool GetCanOperated() => !_prohibitColorEraseClick && !_isTriggered && base.GetCanOperated();

    public void OnTrigger() => _isTriggered = true;

    public bool CheckCanTrigger() => !_isTriggered;
}
