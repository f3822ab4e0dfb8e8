/*
 * Names the forms a guide can take; numbers must match "guideType".
 */
namespace Cinderhold;

public enum TutorialType
{
    Dialog = 0,
    Npc = 1,
    Sequence = 2,
    UIAnimation = 3,
    Introduce = 4,
    TimeLine = 5,
    CityNpcVisible = 6,
    CartoonStory = 7,
}
