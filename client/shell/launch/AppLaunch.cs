using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The root of the start-up scene: it brings the game up, step by step, and is its heartbeat afterwards.</summary>
public partial class AppLaunch : Component
{
    private static AppLaunch? ms_Instance;

    public static int MainCodeVersion = 31;

    /// <summary>What the SDK answered to the last login: who the player is, and the proof of it.</summary>
    public string SDKSign = "", SDKToken = "";

    public static AppLaunch? Instance => ms_Instance;

    protected void OnCreated() => ms_Instance = this;
}
