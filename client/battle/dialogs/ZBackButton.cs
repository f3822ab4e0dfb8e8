using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks the button that the back key presses.</summary>
public class ZBackButton : Component
{
    public bool onlyWhenVisible;

    public bool IsValid() => !onlyWhenVisible || SceneObject.ActiveInHierarchy;
}
