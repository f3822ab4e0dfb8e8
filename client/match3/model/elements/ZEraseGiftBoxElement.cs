namespace Cinderhold;

/// <summary>A gift box with one to three ribbons.</summary>
public sealed class ZEraseGiftBoxElement : ZEraseElement
{
    public ZEraseGiftBoxElement(ZElementName elementName, string? eleParam, ZCellShape shape)
        : base(elementName, eleParam, shape)
    {
        CurrentLevel = (int)(elementName - ZElementName.GIFT_BOX1) + 1;
    }

    public bool IsErase { get; private set; }
}
