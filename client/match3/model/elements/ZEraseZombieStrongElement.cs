namespace Cinderhold;

/// <summary>A strong zombie. Hits of a color don't harm it.</summary>
public sealed class ZEraseZombieStrongElement : ZEraseElement
{
    public ZEraseZombieStrongElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        CurrentLevel = ElementParam.Int(this, eleParam);
    }
}
