namespace Cinderhold;

/// <summary>A dish of plants; the parameter is how many, 4 where the level does not say.</summary>
public sealed class ZEraseDishElement : ZEraseElement
{
    private const int DefaultLevel = 4;

    public ZEraseDishElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        CurrentLevel = ElementParam.IntOr(DefaultLevel, ref _param);
        SetCommonValue(CommonIntKey.SQUARE, CurrentLevel);
    }
}
