/*
 * Extends the shared element behavior with a flag that is publicly read-only.
 */
namespace Cinderhold;

/// <summary>A tin.</summary>
public sealed class ZEraseTinElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public bool IsErase { get; private set; }
}
