namespace Cinderhold;

/// <summary>An obstacle that loses a layer by becoming the next kind. The new stage shares the record of handled messages
/// with the old one, so one blast never takes two layers.</summary>
public class ZEraseStagedElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public override void OnModifyElement(ZEraseElement? oldElement)
    {
        if (oldElement != null) ShareHandledGroups(oldElement);
    }
}
