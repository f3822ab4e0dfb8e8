using Cinderhold;

/// <summary>All that the game server says, by its code.</summary>
public sealed class GameMessages : IGameProtocolFactory
{
    public IGameProtocol? CreateProtocol(int protocolCode) => protocolCode switch
    {
        GcLogin.Code => new GcLogin(),
        GcHeartbeat.Code => new GcHeartbeat(),
        GcChatTransMessage.Code => new GcChatTransMessage(),
        _ => null,
    };
}
