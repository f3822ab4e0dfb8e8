using Ashgrove.Protocol.Structure;

namespace Cinderhold;

/// <summary>What the player knows of the chat.</summary>
public class ChatManager
{
    private static ChatManager? _instance;

    public bool isConnectChatServer;

    public static ChatManager instance => _instance ??= new ChatManager();

    public static void ResetStatic() => _instance = null;

    /// <summary>Says who the player is, and asks for what was said meanwhile.</summary>
    public void LoginChatServer()
    {
        var player = ChatPlayerData.Instance;
        var request = new ChatLoginReq { Uid = player?.GameUid ?? 0, ServerId = ClientConfig.serverId, Name = player?.Name ?? "", Version = ClientConfig.appVersion };
        NetworkService.ChatClient?.Send(ProtoDef.CHAT_LOGIN, request, (isGood, _) => isConnectChatServer = isGood);
    }
}
