using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Between the screen, the world and canvases.
public partial class CommonUtils
{
    private const int UsualDivisor = 40;

    /// <summary>Where the pointer lies on a canvas element.</summary>
    public static Vector2 ScreenPosToUiPosition(RectTransform rect, Camera? uiCamera) =>
        rect.PointAt(Input.PointerPosition, uiCamera) ?? Vector2.Zero;

    /// <summary>Where a point of the screen lies on a canvas, which is seen by its own camera whatever is given.</summary>
    public static Vector2 ScreenPosToUiPosition(Canvas canvas, Vector2 screenPoint, Camera? camera) =>
        canvas.Rectangle.PointAt(screenPoint, canvas.WorldCamera) ?? Vector2.Zero;

    public static Vector2 WorldToUiPosition(Canvas canvas, Camera worldCamera, Vector3 worldPoint) =>
        ScreenPosToUiPosition(canvas, worldCamera.WorldToScreen(worldPoint).XY(), null);

    /// <summary>How far a finger moves before it drags, as a part of an inch.</summary>
    public static void SetPixelDragThreshold(float divisor) =>
        PointerEvents.DragThreshold = (int)MathF.Ceiling(Screen.Dpi / divisor);

    public static void UpdatePixelDragThreshold() => SetPixelDragThreshold(UsualDivisor);

    /// <summary>What a template wired stays.</summary>
    public static void EngineEvent_RemoveAllListeners(EngineEvent engineEvent) => engineEvent.RemoveAllListeners();
}
