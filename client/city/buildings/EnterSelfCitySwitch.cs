using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tells whether the renderer beside it, one that covers the player's city, is on the screen.</summary>
public class EnterSelfCitySwitch : Component
{
    public Camera? mainCamera { get; set; }

    /// <summary>Keeps its value while the camera is switched off, as it is during a battle.</summary>
    public bool inScreen { get; private set; }

    protected void OnSeen() => Note(true);

    protected void OnUnseen() => Note(false);

    private void Note(bool isSeen)
    {
        if (mainCamera != null && mainCamera.IsRunning) inScreen = isSeen;
    }
}
