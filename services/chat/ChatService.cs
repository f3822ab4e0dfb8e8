using System.Net.Sockets;
using System.Threading.Tasks;
using Cinderhold.Services.Account;

namespace Cinderhold.Services.Chat;

/// <summary>
/// The chat server. Clients have a connection of their own, or the game server forwards their packets: see
/// <see cref="ChatSession"/>.
/// </summary>
public sealed class ChatService(ChatRoom room, LoginTokens tokens) : SocketService
{
    public ChatRoom Room => room;

    public override Task Start(ServiceSettings settings)
    {
        var started = base.Start(settings);
        settings.ForGame["chatServer"] = Address;
        return started;
    }

    protected override Task Serve(Socket socket) => Serve(new ChatLine(socket, TimeForLogin, Room, tokens));
}
