namespace Cinderhold;

/// <summary>A zombie. The parameter is the number of hits that it takes.</summary>
public sealed class ZEraseZombieBaseElement : ZEraseElement
{
    public ZEraseZombieBaseElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        CurrentLevel = ElementParam.Int(this, eleParam);
    }
}
