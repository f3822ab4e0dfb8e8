using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An item of a menu, which can be pressed and moved in and out.</summary>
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

    // One of its data's animations by number, or any other. False when there is none to play.
    bool PlayForward(int index, float delay, MenuAnimationCallback? callback);
    bool PlayForward(IPopupMenuItemAnimation? animation, float delay, MenuAnimationCallback? callback);
    bool PlayBackward(int index, float delay, MenuAnimationCallback? callback);
    bool PlayBackward(IPopupMenuItemAnimation? animation, float delay, MenuAnimationCallback? callback);
    void GoFront(int index);
    void GoFront(IPopupMenuItemAnimation animation);
    void GoEnd(int index);
    void GoEnd(IPopupMenuItemAnimation animation);
}
