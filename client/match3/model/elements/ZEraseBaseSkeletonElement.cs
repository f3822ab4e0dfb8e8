/*
 * Reads both its initial and its current level from the parameter, which must be a whole number or
 * construction throws.
 */
namespace Cinderhold;

/// <summary>An animal with a skeleton animation.</summary>
public sealed class ZEraseBaseSkeletonElement : ZEraseElement
{
    public ZEraseBaseSkeletonElement(ZElementName elementName, string? eleParam, ZCellShape shape) : base(elementName, eleParam, shape)
    {
        CurrentLevel = InitLevel = ElementParam.Int(this, eleParam);
    }
}
