namespace Cinderhold;

/// <summary>A strong zombie, which a hit of a color does not harm.</summary>
public sealed class ZEraseZombieStrongElement : ZEraseElement
{
    public ZEraseZombieStrongElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        CurrentLevel = ElementParam.Int(this, eleParam);
    }
}
