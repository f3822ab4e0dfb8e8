namespace Cinderhold;

/// <summary>The piece that takes every piece of one color. A level may forbid tapping it.</summary>
public sealed class ZEraseColorEraseElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    private readonly bool _prohibitColorEraseClick = eleParam == "1";
    private bool _isTriggered;

    public override bool GetCanOperated() => !_prohibitColorEraseClick && !_isTriggered && base.GetCanOperated();

    public void OnTrigger() => _isTriggered = true;

    public bool CheckCanTrigger() => !_isTriggered;
}
