using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The root component of the start-up scene. It starts the game step by step, and updates it every frame afterwards.</summary>
public partial class AppLaunch : Component
{
    private static AppLaunch? ms_Instance;

    public static int MainCodeVersion = 31;

    /// <summary>The parent of all objects on the map.</summary>
    public SceneObject? CityRoot;
    /// <summary>Shows the log on the screen, for players who are asked for it by customer service.</summary>
    public LogViewer? LogViewer;
    /// <summary>The object for components that outlive screens, such as timers and behavior trees.</summary>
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
