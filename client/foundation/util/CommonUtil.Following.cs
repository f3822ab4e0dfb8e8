using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Conversions between the world and the interface.
public static partial class CommonUtil
{
    public static UIFollowTarget AddFollowComponent(SceneObject viewObject, Transform? anchor, SceneObject? parent) =>
        AddFollowComponent(viewObject, anchor, parent, null);

    /// <summary>Adds a widget to a parent and keeps it at the screen position of an object in the world.</summary>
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

    /// <summary>The touched point, in the coordinates of the interface.</summary>
    public static Vector3 GetTouchWorldPos() => WidgetInput.EventCamera!.ScreenToWorld(new Vector3(WidgetInput.PointerPosition, 0));
}
