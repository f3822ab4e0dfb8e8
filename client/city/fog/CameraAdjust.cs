/*
 * Compares the three fog values with the last applied ones in each frame and redraws the static
 * holes of the mist only after a change.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Values that can be adjusted while the game is running. A change of one of the three fog values updates the mist.</summary>
public class CameraAdjust : Component
{
    public static CameraAdjust? instance;

    public float a = -0.1f, b = 1.2f;
    public float fogRange = 0.08f, alphaIndex = 1.2f, fogCircleRange = 1;
    public string? fashionName;
    public float cameraMin = 1.5f;
    public int dropCount = 4;
    public float maxRatio = 0.1f, maxRatioMulti = 1.05f;
    public float innerRadiusA = 150, innerRadiusB = 50, outerRadiusA = 200, outerRadiusB = 100;
    public Ease easeType;
    public float interval = 0.5f, cameraMinFov = 1;
    public Ease easyTyle;
    public float camDefault = 1.5f;

    /// <summary>
    /// Equals the defaults of the three fields, so nothing is redrawn until one differs.
    /// </summary>
    private (float Range, float Alpha, float Ring) _applied = (0.08f, 1.2f, 1);

    public static void ResetStatic() => instance = null;

    private void OnCreated()
    {
        if (instance == null) instance = this;
    }

    private void OnFrame()
    {
        if (_applied == (fogRange, alphaIndex, fogCircleRange)) return;
        // Debug mode overwrites the range, density and ring stored in the static holes, and the
        // reset removes their old drawing first.
        CityFogOfWarMask.instance.RefreshMeshColorAll(true, true, fogRange, alphaIndex, fogCircleRange, true);
        _applied = (fogRange, alphaIndex, fogCircleRange);
    }
}
