using GameBase;

namespace Cinderhold;

/// <summary>Keeps the chat connected.</summary>
public class ChatSocket : BaseGameSingleton<ChatSocket>
{
    public NetClient? client;

    /// <summary>Whether the answer to this command is still awaited.</summary>
    public bool ContainCMD(short cmd) => client?.ContainCMD(cmd) ?? false;

    public override void ClearData() => client?.Disconnect();
}
