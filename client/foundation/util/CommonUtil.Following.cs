using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Between the world and the interface.
public static partial class CommonUtil
{
    public static UIFollowTarget AddFollowComponent(SceneObject viewObject, Transform? anchor, SceneObject? parent) =>
        AddFollowComponent(viewObject, anchor, parent, null);

    /// <summary>Puts a widget under a parent and keeps it over an anchor in the world.</summary>
    public static UIFollowTarget AddFollowComponent(SceneObject viewObject, Transform? anchor, SceneObject? parent, Camera? camera)
    {
        if (anchor == null) Log.Info($"Error! {viewObject}{parent}");
        if (parent != null) WidgetMath.AddChildWithoutCreate(parent, viewObject);

        var follower = viewObject.GetComponent<UIFollowTarget>() ?? viewObject.AddComponent<UIFollowTarget>();
        if (anchor != null)
        {
            follower.target = anchor;
            follower.Enabled = true;
        }

        follower.gameCamera = camera != null ? camera : UIContainer.mainCamera;
        follower.uiCamera = UIContainer.uiCamera;
        return follower;
    }

    /// <summary>The point in the interface's space that is touched.</summary>
    public static Vector3 GetTouchWorldPos() => WidgetInput.EventCamera!.ScreenToWorld(new Vector3(WidgetInput.PointerPosition, 0));
}
