namespace Cinderhold;

/// <summary>A dish of plants. The parameter is the number of plants; the default is 4.</summary>
public sealed class ZEraseDishElement : ZEraseElement
{
    private const int DefaultLevel = 4;

    public ZEraseDishElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        CurrentLevel = ElementParam.IntOr(DefaultLevel, ref _param);
        SetCommonValue(CommonIntKey.SQUARE, CurrentLevel);
    }
}
