using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A menu item, which can be clicked and animated.</summary>
public interface IPopupMenuItem : IDisposable
{
    int type { get; }
    int index { get; set; }
    SceneObject? gameObject { get; }
    Collider? collider { get; }
    bool interactive { get; set; }
    IPopupMenuItemData? data { get; set; }
    IPopupMenuItemAnimation? currentAnimation { get; set; }
    event Action<IPopupMenuItem>? onClick;

    void OnShow();
    void OnHide();
    void OnFinishShow();

    // Plays an animation from the item's data by its index, or another given animation. Returns false if there is none.
    bool PlayForward(int index, float delay, MenuAnimationCallback? callback);
    bool PlayForward(IPopupMenuItemAnimation? animation, float delay, MenuAnimationCallback? callback);
    bool PlayBackward(int index, float delay, MenuAnimationCallback? callback);
    bool PlayBackward(IPopupMenuItemAnimation? animation, float delay, MenuAnimationCallback? callback);
    void GoFront(int index);
    void GoFront(IPopupMenuItemAnimation animation);
    void GoEnd(int index);
    void GoEnd(IPopupMenuItemAnimation animation);
}
