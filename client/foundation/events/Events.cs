namespace EventUtils;

/// <summary>The hooks through which the game and its scripts call each other. Subscriptions last as long as the game runs.</summary>
public class Events
{
    /// <summary>Requests of the scripts to the game, by a text key. The application's shell handles them.</summary>
    public static class Common
    {
        public static SafeAction<string, object?> CommonEvent;
        public static SafeFunc<string, object?, object?> CommonFunc;
    }

    public static class NetWork
    {
        /// <summary>Raised for every message of the game connection after it was handled, with its signature.</summary>
        public static SafeAction<string, object?> OnResvMsg;
    }
}
