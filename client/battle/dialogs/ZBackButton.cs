using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks the button that is clicked when the player presses the back key.</summary>
public class ZBackButton : Component
{
    public bool onlyWhenVisible;

    public bool IsValid() => !onlyWhenVisible || SceneObject.ActiveInHierarchy;
}
