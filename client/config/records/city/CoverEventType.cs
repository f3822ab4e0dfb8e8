/*
 * CoverMeta casts its event column to these and indexes Building covers.
 */
namespace Cinderhold;

public enum CoverEventType
{
    None = 0,
    Covers = 1,
    Building = 2,
    Monster = 3,
    Hero = 4,
}
