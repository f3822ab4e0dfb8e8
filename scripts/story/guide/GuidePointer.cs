using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Points at a button with a frame, an arrow and a line of text, none of which covers it. On the map, rings and an arrow mark a
/// place.
/// </summary>
public sealed class GuidePointer
{
    private const float Margin = 14, ArrowLength = 150, HintHalf = 70, HintRoom = 170, ScreenEdge = 60;

    // The distance of the text from a place on the map, above the arrow or below the rings.
    private const float MapHintRise = 290, MapHintDrop = 310;

    // The height of the tabs below the map, of the banner above them, and of a building above its buttons, with room for the text.
    private const float FootHeight = 230, BannerHeight = 230, BuildingRise = 400;

    private readonly Transform _root;
    private readonly SceneObject _spot, _hint, _frame, _arrow, _effect;

    /// <param name="spot">An object with the children "frame", "arrow" and "effect".</param>
    public GuidePointer(SceneObject root, SceneObject spot, SceneObject hint)
    {
        _root = root.Transform;
        _spot = spot;
        _hint = hint;
        _frame = spot.Transform.Find("frame")!.SceneObject;
        _arrow = spot.Transform.Find("arrow")!.SceneObject;
        _effect = spot.Transform.Find("effect")!.SceneObject;
    }

    private static float Top => UiUtils.screenHeight / 2f;
    private static float Lowest => FootHeight - Top;

    public void Show(bool isShown)
    {
        _spot.SetActive(isShown);
        _hint.SetActive(isShown);
    }

    public void PointAtMap(bool isOnMap)
    {
        _frame.SetActive(!isOnMap);
        _arrow.SetActive(!isOnMap);
        _effect.SetActive(isOnMap);
    }

    /// <summary>Returns false for a button on the map that was dragged out of the window or under the tabs.</summary>
    public bool CanReach(SceneObject button)
    {
        var place = ToRoot(button.Transform.Position);
        return MathF.Abs(place.X) < UiUtils.screenWidth / 2f && place.Y > Lowest && place.Y < Top;
    }

    /// <summary>Shows only the text, at the lower edge of the map, or above a building that is placed there.</summary>
    /// <param name="button">The button below the building.</param>
    public void OnlySpeak(SceneObject button)
    {
        _spot.SetActive(false);
        float low = Lowest + HintHalf + Margin, place = ToRoot(button.Transform.Position).Y;
        PlaceHint(0, place > low + HintRoom ? low : Math.Max(low, place + BuildingRise));
    }

    /// <param name="direction">Where the arrow points; Invalid for a frame without an arrow.</param>
    public void Follow(SceneObject button, UIArrowDirection direction)
    {
        bool isBelow = direction == UIArrowDirection.DownToUp, isBeside = direction == UIArrowDirection.LeftToRight;
        _spot.SetActive(true);
        _arrow.SetActive(direction != UIArrowDirection.Invalid);
        var collider = button.GetComponent<BoxCollider>();
        Vector3 center = collider != null ? collider.Center : Vector3.Zero, half = (collider != null ? collider.Size : Vector3.Zero) / 2;
        var place = ToRoot(button.Transform.TransformPoint(center));
        var corner = ToRoot(button.Transform.TransformPoint(center + half));
        float width = corner.X - place.X + Margin, height = corner.Y - place.Y + Margin;
        _frame.GetComponent<Widget>()!.SetDimensions((int)(2 * width), (int)(2 * height));
        _spot.Transform.LocalPosition = place;

        float side = isBelow ? -1 : 1;
        // An arrow beside a button is above its middle, because the rows of a list have less text there.
        _arrow.Transform.LocalPosition = isBeside ? new Vector3(-width, height / 2, 0) : new Vector3(0, side * height, 0);
        _arrow.Transform.LocalEulerAngles = new Vector3(0, 0, isBeside ? 90 : isBelow ? 180 : 0);
        // For a button in a window, the text is placed above the window's title, where it covers none of the window's rows. Below the last
        // button, it follows the arrow out of the window.
        var top = isBelow ? null : TopOfWindow(button);
        float x = top != null ? 0 : Math.Clamp(place.X, -HintRoom, HintRoom);
        float y = top + HintHalf + Margin ?? place.Y + side * (height + ArrowLength + HintHalf);
        if (y - HintHalf < Lowest) y = place.Y + BuildingRise;
        PlaceHint(x, Math.Min(y, Top - HintHalf - Margin));
    }

    /// <summary>Points at a place on the map. If it is outside the screen, the arrow stays at the edge of the interface.</summary>
    /// <param name="width">The width of the interface.</param>
    public void FollowMap(Vector3? place, float width)
    {
        if (place is not { } point) return;
        var seen = ToRoot(UIManager.instance!.uiCamera.ScreenToWorld(MapView.Camera.WorldToScreen(point)));
        float side = width / 2 - ScreenEdge, top = Top - MapHintRise - 2 * HintHalf;
        var spot = new Vector3(Math.Clamp(seen.X, -side, side), Math.Clamp(seen.Y, -top, top), 0);
        _spot.Transform.LocalPosition = spot;
        // Below the place, the text covers less of the town.
        float y = spot.Y - MapHintDrop;
        if (y - HintHalf < Lowest + BannerHeight) y = spot.Y + MapHintRise;
        PlaceHint(Math.Clamp(spot.X, -HintRoom, HintRoom), y);
    }

    // A toast goes by itself, so the text makes way for it.
    private void PlaceHint(float x, float y)
    {
        var plate = _hint.GetComponent<Widget>()!;
        _hint.Transform.LocalPosition = new Vector3(x, y, 0);
        plate.alpha = Toast.Covers(plate) ? 0 : 1;
    }

    private Vector3 ToRoot(Vector3 world)
    {
        var place = _root.InverseTransformPoint(world);
        return new Vector3(place.X, place.Y, 0);
    }

    /// <summary>Returns the upper edge of the window that contains a button; null if the button is not in a window.</summary>
    private float? TopOfWindow(SceneObject button)
    {
        if (!button.Transform.IsChildOf(UIManager.instance!.popLayer!.Transform)) return null;
        var screen = button.Transform;
        while (screen.Find("frame/title-bar") == null && screen.Parent != null) screen = screen.Parent;
        if (screen.Find("frame/title-bar") is not { } bar) return null;
        return ToRoot(bar.TransformPoint(new Vector3(0, bar.GetComponent<Widget>()!.height / 2f, 0))).Y;
    }
}
