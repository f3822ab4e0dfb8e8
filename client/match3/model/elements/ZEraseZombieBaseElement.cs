namespace Cinderhold;

/// <summary>A zombie; the parameter is how many hits it takes.</summary>
public sealed class ZEraseZombieBaseElement : ZEraseElement
{
    public ZEraseZombieBaseElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        CurrentLevel = ElementParam.Int(this, eleParam);
    }
}
