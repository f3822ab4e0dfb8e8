namespace Cinderhold;

/// <summary>A safe. Without a parameter it gets one from its stage.</summary>
public sealed class ZEraseSafeBoxElement : ZEraseStagedElement
{
    public ZEraseSafeBoxElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        if (string.IsNullOrEmpty(eleParam) && name is >= ZElementName.SAFEBOX_0 and <= ZElementName.SAFEBOX_4)
            _param = (name - ZElementName.SAFEBOX_0 + 1).ToString();
    }
}
