using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The camera that draws the battle screens and the board.</summary>
public class ZUICamera : ZSingleton.Singleton<ZUICamera>
{
    /// <summary>A camera with which the interface can change places. A battle has a background of its own and leaves it empty.</summary>
    public Camera? mainCamera { get; set; }

    public Camera? UICamera => UIManager.instance?.uiCamera;

    /// <summary>Draws the interface over the main camera's picture, or under it. Without a main camera there is nothing to do.</summary>
    public static void SwitchUICameraStackIndex(bool isOnTop)
    {
        var (main, ui) = (Instance.mainCamera, Instance.UICamera);
        if (main == null || ui == null) return;
        ui.Depth = main.Depth + (isOnTop ? 1 : -1);
    }
}
