using Cinderhold.Engine;

namespace Cinderhold;

public delegate void MenuAnimationCallback(IPopupMenuItemAnimation animation);

/// <summary>A way in or out for an item of a menu.</summary>
public interface IPopupMenuItemAnimation
{
    /// <summary>What it moves.</summary>
    SceneObject? target { get; set; }
    /// <summary>How often it would play in a second.</summary>
    float speed { get; set; }

    /// <summary>False without a target. One that is cut short does not call back.</summary>
    bool PlayForward(float delay, MenuAnimationCallback? callback);
    bool PlayBackward(float delay, MenuAnimationCallback? callback);

    /// <summary>Jumps to its beginning.</summary>
    void GoFront();
    void GoEnd();
}
