/*
 * Adds a flag to the shared element behavior that outside code can only read.
 */
namespace Cinderhold;

/// <summary>A fan.</summary>
public sealed class ZErasePunkahElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public bool IsErase { get; private set; }
}
