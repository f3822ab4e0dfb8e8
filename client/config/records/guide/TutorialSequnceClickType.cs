/*
 * Names what a step's click must hit; numbers must match "ClickType".
 */
namespace Cinderhold;

public enum TutorialSequnceClickType
{
    None = -1,
    AnyThing = 0,
    Collider = 1,
}
