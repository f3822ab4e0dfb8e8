using System.Collections.Generic;
using Cinderhold.Engine;
using EventUtils;

namespace Cinderhold;

/// <summary>
/// The bridge between the chat and the scripts, which carry its packets over the game connection: the scripts listen to
/// <see cref="mainToHotEvent"/> and <see cref="sendMsgEvent"/>, raise the other two events, and set the three functions.
/// </summary>
public class ChatFacade
{
    public static SafeAction<string, object?> mainToHotEvent;
    public static SafeAction<string, object?> hotToMainEvent;

    /// <summary>Sends a request. The second argument is its length.</summary>
    public static SafeAction<byte[], object?> sendMsgEvent;

    /// <summary>Delivers a complete packet from the server.</summary>
    public static SafeAction<byte[], object?> recvMsgEvent;

    /// <summary>The text of a channel push, from an array of the message and its push record.</summary>
    public static SafeFunc<object, string> GetPushInfoContent;

    /// <summary>
    /// Returns the text for one of a message's server parameters. The arguments are the parameters, their kind and an index.
    /// </summary>
    public static SafeFunc<List<string>, string, int, object?> ParseChatVOServerParam;

    /// <summary>Returns the display value for an id of some kind, such as the sprite of a weapon.</summary>
    public static SafeFunc<object, string, object?> GetMetaPushInfoContent;

    private static ChatFacade? _instance;

    private bool hasInit;

    public static ChatFacade instance => _instance ??= new ChatFacade();

    public static void ResetStatic()
    {
        // The dispatcher outlives a restart within the process, and would otherwise keep calling the old controller.
        if (_instance?.hasInit == true) ChatManager.instance.Dispose();
        _instance = null;
        mainToHotEvent = hotToMainEvent = default;
        sendMsgEvent = recvMsgEvent = default;
        GetPushInfoContent = default;
        ParseChatVOServerParam = default;
        GetMetaPushInfoContent = default;
    }

    public void InitChatContext()
    {
        if (hasInit) return;
        ChatManager.instance.Start();
        ChatManager.instance.InitChat();
        hasInit = true;
    }

    public void ConnectToChatServer()
    {
        ChatManager.instance.isConnectChatServer = false;
        MessageDispatcher.Send(ChatManager.FromGame(ProtoDef.PUSH_LOGIN_PUSH));
    }
}
