using Cinderhold;
using Cinderhold.Touches;

/// <summary>
/// Starts the flight between the town and the world when the player turns the mouse wheel beyond the limit of the zoom, which
/// cannot cross that border itself.
/// </summary>
public static class WheelAtLimit
{
    private const float NotchesToCross = 1.5f, NearLimit = 1.07f;

    private static float _notches;

    public static void Listen()
    {
        TouchManager.instance.onPinchIn += pinch =>
        {
            bool isAtLimit = States.Current is TownState && !Opening.IsRunning
                && MapView.Scale * NearLimit > CameraRunTime.GetCameraScale(CameraRunTime.OUT_CITY_LOD_0);
            if (Crosses(isAtLimit, pinch)) WorldState.GoOut();
        };
        TouchManager.instance.onPinchOut += pinch =>
        {
            // Zooming in on another player's land does nothing.
            bool isAtLimit = States.Current is WorldState
                && MapView.Scale < CameraRunTime.GetCameraScale(CameraRunTime.OUT_CITY_LOD_2) * NearLimit
                && WorldTownEntity.OwnPicture is { inScreen: true };
            if (Crosses(isAtLimit, pinch)) States.GoHome();
        };
    }

    private static bool Crosses(bool isAtLimit, TwoPointerEvent pinch)
    {
        _notches = isAtLimit ? _notches + pinch.deltaPinch * pinch.deltaTime : 0;
        if (_notches < NotchesToCross) return false;
        _notches = 0;
        return true;
    }
}
