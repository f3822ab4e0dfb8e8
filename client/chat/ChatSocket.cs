using GameBase;

namespace Cinderhold;

/// <summary>Keeps the chat connected.</summary>
public class ChatSocket : BaseGameSingleton<ChatSocket>
{
    public NetClient? client;

    public override void ClearData() => client?.Disconnect();
}
