using Cinderhold.Engine;
using ZAD.Framework;

namespace Cinderhold;

/// <summary>Common methods of the map components for pooled objects.</summary>
internal static class PooledViews
{
    /// <summary>Creates an empty object that a view can follow.</summary>
    public static Transform NewAnchor(Transform? parent)
    {
        var anchor = SceneObjectPool.instance.Get();
        anchor.SetActive(true);
        anchor.Transform.SetParent(parent, keepWorldPlacement: false);
        return anchor.Transform;
    }

    public static void Follow(SceneObject view, Transform? anchor) => CommonUtil.AddFollowComponent(view, anchor, null).ForceUpdate();

    public static void StopFollowing(SceneObject? view)
    {
        if (view == null || view.GetComponent<UIFollowTarget>() is not { } follower) return;
        follower.Enabled = false;
        follower.DestroyNow();
    }

    /// <summary>Returns an instance that came from the <see cref="InstantiatedObjectManager"/>.</summary>
    public static void GiveBack(SceneObject? instance)
    {
        if (instance == null) return;
        instance.Transform.SetParent(null, keepWorldPlacement: false);
        InstantiatedObjectManager.instance.Recycle(instance);
    }
}
