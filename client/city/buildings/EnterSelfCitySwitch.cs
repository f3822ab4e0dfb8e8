using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Checks whether the player's city is visible, using the renderer on the same object, which covers the city.</summary>
public class EnterSelfCitySwitch : Component
{
    public Camera? mainCamera { get; set; }

    /// <summary>Whether the city is visible. The value is kept while the camera is disabled, as it is during a battle.</summary>
    public bool inScreen { get; private set; }

    protected void OnSeen() => Note(true);

    protected void OnUnseen() => Note(false);

    private void Note(bool isSeen)
    {
        if (mainCamera != null && mainCamera.IsRunning) inScreen = isSeen;
    }
}
