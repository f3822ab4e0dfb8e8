/*
 * Numbers in the addType column, which PropertyMeta casts directly to this type.
 */
namespace Cinderhold;

public enum PropertyAddType
{
    Invalid = -1,
    None = 0,
    Floor = 1,
    Ceil = 2,
    Round = 3,
}
