namespace Cinderhold;

/// <summary>A safe. If it has no parameter, one is derived from its stage.</summary>
public sealed class ZEraseSafeBoxElement : ZEraseStagedElement
{
    public ZEraseSafeBoxElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        if (string.IsNullOrEmpty(eleParam) && name is >= ZElementName.SAFEBOX_0 and <= ZElementName.SAFEBOX_4)
            _param = (name - ZElementName.SAFEBOX_0 + 1).ToString();
    }
}
