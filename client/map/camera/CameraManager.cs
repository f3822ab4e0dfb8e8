namespace Cinderhold;

/// <summary>Moves the camera over the map.</summary>
public partial class CameraManager
{
    private static CameraManager? _instance;

    public static CameraManager instance => _instance ??= new CameraManager();

    public static void ResetStatic() => _instance = null;

    /// <summary>Once a frame.</summary>
    public void Update()
    {
    }
}
