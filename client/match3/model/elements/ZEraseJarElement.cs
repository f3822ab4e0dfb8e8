/*
 * Adds an erase flag that other classes can only read.
 */
namespace Cinderhold;

/// <summary>A jar.</summary>
public sealed class ZEraseJarElement(ZElementName elementName, string? eleParam, ZCellShape shape) : ZEraseElement(elementName, eleParam, shape)
{
    public bool IsErase { get; private set; }
}
