using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Converts positions between the world, the screen, the interface's root and the design of 1080 x 1920.
public static partial class UIUtil
{
    /// <summary>
    /// Converts a position in the game's world to the position in the interface's world that is drawn at the same place.
    /// </summary>
    public static Vector3 GetScreenWorldPosition(Vector3 worldPosition) =>
        CameraUtil.GetScreenPos(UIContainer.mainCamera!, UIContainer.uiCamera!, worldPosition);

    /// <summary>Like <see cref="GetScreenWorldPosition"/>, but in units of the interface's root.</summary>
    public static Vector3 GetUiPosition(Vector3 worldPosition) => GetUiPositionWithUIWorldPos(GetScreenWorldPosition(worldPosition));
    public static Vector3 GetUiPosition(Widget widget) => GetUiPosition(widget.Transform);
    public static Vector3 GetUiPosition(SceneObject sceneObject) => GetUiPosition(sceneObject.Transform);
    public static Vector3 GetUiPosition(Transform transform) => GetUiPositionWithUIWorldPos(transform.Position);

    public static Vector3 GetUiPositionOfSceneObject(SceneObject sceneObject) => GetUiPosition(sceneObject.Transform.Position);

    public static Vector3 GetUiPositionWithUIWorldPos(Vector3 uiWorldPosition) => UIContainer.uiRoot!.Transform.InverseTransformPoint(uiWorldPosition);
    public static Vector3 GetUIWorldPosWithUiPosition(Vector3 uiPosition) => UIContainer.uiRoot!.Transform.TransformPoint(uiPosition);

    /// <summary>Returns the center of a widget's upper edge.</summary>
    public static Vector3 GetUiWidgetTopPosition(Widget widget, RelativeTo relativeTo = RelativeTo.Self) => EdgeMiddle(widget, 1, 2, relativeTo);
    public static Vector3 GetUiWidgetBottomPosition(Widget widget, RelativeTo relativeTo = RelativeTo.Self) => EdgeMiddle(widget, 0, 3, relativeTo);

    /// <summary>Whether a position is in the upper half of the interface camera's view.</summary>
    public static bool IsPositionAtScreenTop(Vector3 worldPosition) => worldPosition.Y > UIContainer.uiCamera!.Transform.Position.Y;

    /// <summary>
    /// Converts a screen position to design units relative to the center. The height of the design depends on the window.
    /// </summary>
    public static Vector3 ScreenPositionToLocalCenterPivotUi(Vector3 screen)
    {
        float width = UIContainer.uiRoot!.DesignWidth, height = width * Screen.Height / Screen.Width;
        return new(
            Math.Clamp(screen.X / Screen.Width, 0, 1) * width - width * 0.5f,
            Math.Clamp(screen.Y / Screen.Height, 0, 1) * height - height * 0.5f, 0);
    }

    /// <summary>
    /// Converts a screen position to design units relative to the lower left corner of the design, which is fitted into the window.
    /// </summary>
    public static Vector3 ScreenPositionToLocalUi(Vector3 screen)
    {
        float width = UIContainer.uiRoot!.DesignWidth, height = UIContainer.uiRoot.DesignHeight, ratio = width / height;
        bool isWide = (float)Screen.Width / Screen.Height > ratio;
        float shownWidth = isWide ? ratio * Screen.Height : Screen.Width, shownHeight = isWide ? Screen.Height : Screen.Width / ratio;
        int middleX = Screen.Width / 2, middleY = Screen.Height / 2;
        return new(
            width * 0.5f + (screen.X - middleX) / shownWidth * width,
            height * 0.5f + (screen.Y - middleY) / shownHeight * height, 0);
    }

    /// <summary>Converts design units to pixels.</summary>
    public static Vector3 LocalUiToScreenPosition(Vector3 position)
    {
        float width = UIContainer.uiRoot!.DesignWidth;
        return new(position.X / width * Screen.Width, position.Y / (width * Screen.Height / Screen.Width) * Screen.Height, 0);
    }

    /// <summary>Returns a random position near the given one, to the left or right of it.</summary>
    public static Vector3 GetRandomEndPos(Vector3 endPosition, float range) =>
        endPosition + new Vector3(EngineRandom.Range(-range / 2, range / 2), 0, 0);

    private static Vector3 EdgeMiddle(Widget widget, int from, int to, RelativeTo relativeTo)
    {
        var corners = widget.localCorners;
        var middle = (corners[from] + corners[to]) / 2;
        return relativeTo == RelativeTo.World ? widget.Transform.TransformPoint(middle) : middle;
    }
}
