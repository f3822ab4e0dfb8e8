using EventUtils;

namespace Cinderhold;

/// <summary>
/// The bridge between the chat and the scripts, which carry its packets over the game connection: the scripts listen to
/// <see cref="mainToHotEvent"/> and <see cref="sendMsgEvent"/>, and raise the other two.
/// </summary>
public static class ChatFacade
{
    public static SafeAction<string, object?> mainToHotEvent;
    public static SafeAction<string, object?> hotToMainEvent;

    /// <summary>A request; its length comes with it.</summary>
    public static SafeAction<byte[], object?> sendMsgEvent;

    /// <summary>One whole packet of the server.</summary>
    public static SafeAction<byte[], object?> recvMsgEvent;

    public static void ResetStatic()
    {
        mainToHotEvent.Dispose();
        hotToMainEvent.Dispose();
        sendMsgEvent.Dispose();
        recvMsgEvent.Dispose();
    }
}
