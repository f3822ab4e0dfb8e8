namespace Cinderhold;

/// <summary>
/// An obstacle that loses a layer by changing into the next kind. The new element shares the old one's record of handled messages,
/// so a blast never removes two layers.
/// </summary>
public class ZEraseStagedElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public override void OnModifyElement(ZEraseElement? oldElement)
    {
        if (oldElement != null) ShareHandledGroups(oldElement);
    }
}
