using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The root of the start-up scene: it brings the game up, step by step, and is its heartbeat afterwards.</summary>
public partial class AppLaunch : Component
{
    private static AppLaunch? ms_Instance;

    public static int MainCodeVersion = 31;

    /// <summary>The parent of the map's things.</summary>
    public SceneObject? CityRoot;
    /// <summary>The log on the screen, for players whom the help desk asks for it.</summary>
    public LogViewer? LogViewer;
    /// <summary>Carries what must outlive screens: timers, behavior trees.</summary>
    [NotAuthored] public SceneObject? ARuntimeRoot;

    private SceneObject _gameObject = null!;

    public static AppLaunch? Instance => ms_Instance;

    public static void ResetStatic()
    {
        ms_Instance = null;
        OnApplicationPauseAction = null;
        OnApplicationFocusAction = null;
        OnApplicationQuitAction = null;
    }

    private static void SendFunnel(string eventid, string eventParam = "", string logType = "login") =>
        SDKManager.Instance?.SendLoginFunnel(-1, -1, -1, "", eventid, eventParam, "", "", logType, "");

    private static string Json(params System.ReadOnlySpan<(string Key, string? Value)> members)
    {
        var json = new System.Text.Json.Nodes.JsonObject();
        foreach (var (key, value) in members) json[key] = value;
        return json.ToJsonString();
    }
}
