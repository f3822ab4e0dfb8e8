/*
 * Names the ways a step can end; numbers must match "finishCondition".
 */
namespace Cinderhold;

public enum TutorialSequenceFinishType
{
    None = 0,
    Building = 1,
    Task = 2,
    ClearCover = 3,
    CutTress = 4,
    ArriveTile = 5,
}
