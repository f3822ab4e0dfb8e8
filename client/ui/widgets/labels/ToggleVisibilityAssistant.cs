using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows an object while a toggle is on, or while it is off. The template connects it to the toggle's change event.</summary>
public class ToggleVisibilityAssistant : Component
{
    public SceneObject? target;
    public bool invert;

    public void OnStateChange(Toggle toggle) => UITools.SetGameActive(target, toggle.value != invert);
}
