namespace ZAD.Framework.Map;

/// <summary>Keeps what the map shows in step with what the camera sees.</summary>
public partial class MapManager
{
    private static MapManager? _instance;

    public static MapManager instance => _instance ??= new MapManager();

    public static void ResetStatic() => _instance = null;

    /// <summary>Shows what waits to be shown, for a few milliseconds.</summary>
    public void Reinitialised()
    {
    }

    /// <summary>Ends its threads.</summary>
    public void Stop()
    {
    }
}
