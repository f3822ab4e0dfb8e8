using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Conversions between the screen, the world and canvases.
public partial class CommonUtils
{
    private const int UsualDivisor = 40;

    /// <summary>The position of the pointer on a canvas element.</summary>
    public static Vector2 ScreenPosToUiPosition(RectTransform rect, Camera? uiCamera) =>
        rect.PointAt(Input.PointerPosition, uiCamera) ?? Vector2.Zero;

    /// <summary>Converts a point of the screen to a point of a canvas. The canvas's own camera is always used.</summary>
    public static Vector2 ScreenPosToUiPosition(Canvas canvas, Vector2 screenPoint, Camera? camera) =>
        canvas.Rectangle.PointAt(screenPoint, canvas.WorldCamera) ?? Vector2.Zero;

    public static Vector2 WorldToUiPosition(Canvas canvas, Camera worldCamera, Vector3 worldPoint) =>
        ScreenPosToUiPosition(canvas, worldCamera.WorldToScreen(worldPoint).XY(), null);

    /// <summary>Sets the distance after which a press becomes a drag, as a fraction of an inch.</summary>
    public static void SetPixelDragThreshold(float divisor) =>
        PointerEvents.DragThreshold = (int)MathF.Ceiling(Screen.Dpi / divisor);

    public static void UpdatePixelDragThreshold() => SetPixelDragThreshold(UsualDivisor);

    /// <summary>Removes the listeners that were added by code. Those from templates stay.</summary>
    public static void EngineEvent_RemoveAllListeners(EngineEvent engineEvent) => engineEvent.RemoveAllListeners();
}
