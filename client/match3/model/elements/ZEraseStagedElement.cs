namespace Cinderhold;

/// <summary>An obstacle that loses a layer by becoming the next kind. The new stage goes on with the old one's record of handled
/// messages, the very same object, so one blast never takes two layers.</summary>
public class ZEraseStagedElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public override void OnModifyElement(ZEraseElement? oldElement)
    {
        if (oldElement is ZEraseStagedElement old) MsgGroupIdBuffer = old.MsgGroupIdBuffer;
    }
}
