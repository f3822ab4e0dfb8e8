/*
 * Names the skip rules of a step; numbers must match "skipType".
 */
namespace Cinderhold;

public enum TutorialSequenceSkipType
{
    None = 0,
    ViewName = 1,
    Delay = 2,
}
