namespace Cinderhold;

/// <summary>The panel depth and the z from which popups are counted, and the steps from one popup to the next.</summary>
public static class PopupConfig
{
    public const int INITIALIZE_POPUP_DEPTH = 9999;
    public const int INITIALIZE_POPUP_Z = 5100;
    public const int DEPTH_INCREMENT = 15;
    public const int Z_INCREAMENT = -1000;
}
