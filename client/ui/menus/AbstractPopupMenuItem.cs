/*
 * Connects a menu item's scene object to clicks and animations. OnShow subscribes ItemClicked to
 * the collider's object, and a click there is passed on through onClick to its subscribers, such
 * as AbstractPopupMenu. The animation methods take an animation, or an index into the animations
 * of the item's data, point it at this item's object and run it.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A menu item made of a template and its skin.</summary>
public abstract class AbstractPopupMenuItem : BaseScriptView, IPopupMenuItem
{
    private Collider? _collider;

    protected AbstractPopupMenuItem()
    {
    }

    protected AbstractPopupMenuItem(SceneObject viewObj) : base(viewObj)
    {
    }

    public event Action<IPopupMenuItem>? onClick;

    public int index { get; set; }
    public abstract int type { get; }
    public SceneObject? gameObject => _sceneObject;

    public virtual Collider? collider
    {
        get
        {
            // Only a collider that was found is cached; while there is none, each read searches
            // again.
            if (_collider == null) _collider = _sceneObject == null ? null : _sceneObject.GetComponent<BoxCollider>();
            return _collider;
        }
    }

    public virtual bool interactive { get; set; }
    public virtual IPopupMenuItemData? data { get; set; }
    public IPopupMenuItemAnimation? currentAnimation { get; set; }

    public virtual void OnShow()
    {
        // Each OnShow needs its OnHide, since a second subscription would raise onClick twice for
        // one click. An item without a collider gets no clicks.
        if (collider is { } touched) EventListener.Get(touched.SceneObject).onClick += ItemClicked;
    }

    public virtual void OnHide()
    {
        if (collider is { } touched) EventListener.Get(touched.SceneObject).onClick -= ItemClicked;
    }

    public virtual void OnFinishShow()
    {
    }

    public bool PlayForward(int index, float delay, MenuAnimationCallback? callback) => PlayForward(AnimationAt(index), delay, callback);
    public bool PlayBackward(int index, float delay, MenuAnimationCallback? callback) => PlayBackward(AnimationAt(index), delay, callback);

    /// <summary>
    /// Returns false without using the callback if there is no animation. Take has to run first, as
    /// it sets the target that is to be animated.
    /// </summary>
    public bool PlayForward(IPopupMenuItemAnimation? animation, float delay, MenuAnimationCallback? callback) =>
        Take(animation) && animation!.PlayForward(delay, callback);

    public bool PlayBackward(IPopupMenuItemAnimation? animation, float delay, MenuAnimationCallback? callback) =>
        Take(animation) && animation!.PlayBackward(delay, callback);

    public void GoFront(int index)
    {
        if (AnimationAt(index) is { } animation) GoFront(animation);
    }

    public void GoEnd(int index)
    {
        if (AnimationAt(index) is { } animation) GoEnd(animation);
    }

    /// <summary>
    /// Sets the target but leaves currentAnimation as it is, unlike the play methods.
    /// </summary>
    public void GoFront(IPopupMenuItemAnimation animation)
    {
        animation.target = _sceneObject;
        animation.GoFront();
    }

    public void GoEnd(IPopupMenuItemAnimation animation)
    {
        animation.target = _sceneObject;
        animation.GoEnd();
    }

    private void ItemClicked(SceneObject sender) => onClick?.Invoke(this);

    /// <summary>
    /// With two animations, 0 and 1 are valid; -1, 2 or missing data give null, so the index
    /// overloads do nothing.
    /// </summary>
    private IPopupMenuItemAnimation? AnimationAt(int index) => data?.animations is { } all && index >= 0 && index < all.Length ? all[index] : null;

    private bool Take(IPopupMenuItemAnimation? animation)
    {
        if (animation == null) return false;
        currentAnimation = animation;
        animation.target = _sceneObject;
        return true;
    }
}
