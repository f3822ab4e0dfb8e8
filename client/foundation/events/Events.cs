namespace EventUtils;

/// <summary>Where the game and its scripts call each other. Whoever subscribes stays for as long as the game runs.</summary>
public class Events
{
    /// <summary>The scripts ask the game for something by a key; the application's shell answers.</summary>
    public static class Common
    {
        public static SafeAction<string, object?> CommonEvent;
        public static SafeFunc<string, object?, object?> CommonFunc;
    }

    public static class NetWork
    {
        /// <summary>Every message of the game connection: its signature and itself, after it was handled.</summary>
        public static SafeAction<string, object?> OnResvMsg;
    }
}
