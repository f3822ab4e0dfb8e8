using Cinderhold.Engine;

namespace Cinderhold;

public delegate void MenuAnimationCallback(IPopupMenuItemAnimation animation);

/// <summary>An animation with which a menu item appears or disappears.</summary>
public interface IPopupMenuItemAnimation
{
    /// <summary>The object that the animation moves.</summary>
    SceneObject? target { get; set; }
    /// <summary>1 divided by the duration in seconds.</summary>
    float speed { get; set; }

    /// <summary>
    /// Plays the animation. Returns false without a target. If another animation interrupts this one, the callback is not called.
    /// </summary>
    bool PlayForward(float delay, MenuAnimationCallback? callback);
    bool PlayBackward(float delay, MenuAnimationCallback? callback);

    /// <summary>Shows the animation's first state.</summary>
    void GoFront();
    void GoEnd();
}
