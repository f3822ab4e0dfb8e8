using System;
using System.Collections.Concurrent;
using System.IO;
using System.Net.Sockets;
using System.Threading.Tasks;
using Cinderhold.Services.Account;

namespace Cinderhold.Services.Game;

/// <summary>The game server. It logs players in, answers their requests and forwards their chat packets.</summary>
/// <param name="tokens">The tokens that a login is checked against.</param>
/// <param name="requests">Handles the players' requests.</param>
/// <param name="chat">Creates the chat session of a player. Its argument sends a packet to him.</param>
public sealed class GameServer(LoginTokens tokens, Requests requests, Func<long, Action<byte[]>, IPacketHandler> chat) : SocketService
{
    private const int LongestSessionId = 64;
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(10);

    private readonly ConcurrentDictionary<string, GameSession> _sessions = new();
    private ServerKey? _key;

    public override Task Start(ServiceSettings settings)
    {
        _key = new ServerKey(settings.Data);
        requests.Codes.Add<CgLogin>();
        requests.Codes.Add<CgResume>();
        requests.Codes.Add<CgHeartbeat>();
        requests.Codes.Add<CgChatTransMessage>();
        requests.Codes.Add<CgSayInChat>();
        var started = base.Start(settings);
        settings.ForGame["gameServer"] = Address;
        settings.ForGame["gameServerKey"] = _key.PublicKey;
        return started;
    }

    protected override async Task Serve(Socket socket)
    {
        var line = new GameLine(socket, TimeForLogin, _key!, requests.Codes, Handle);
        await Serve(line);
        if (line.Session is not { } session) return;
        session.Leave(line);
        await Task.Delay(_patience, Ends).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (session.IsAwayFor(_patience) && _sessions.TryRemove(session.Id, out _)) session.Dispose();
    }

    private void Handle(GameLine line, int orderId, Envelope envelope)
    {
        if (line.Session is not { } session)
        {
            // Other messages that arrive before the login are ignored, since the client sends them again after it.
            if (envelope.Body is CgLogin login) LogIn(line, login);
        }
        else if (envelope.Body is CgSayInChat said) session.Receive(said, envelope.RequestId);
        else if (envelope.Body is Request) line.Send(requests.Answer(session.Player, session.Id, envelope));
        else if (envelope.Body is CgHeartbeat) line.Send(new GcHeartbeat { ServerTime = requests.Now });
        else session.Receive(line, orderId, (GameMessage)envelope.Body);
    }

    private void LogIn(GameLine line, CgLogin login)
    {
        if (login.Session.Length > LongestSessionId) throw new InvalidDataException($"a session's id of {login.Session.Length} characters");
        if (!tokens.IsOf(login.UserId, login.Token))
        {
            line.Send(new GcLogin());
            return;
        }
        string id = $"{login.UserId} {login.Session}";
        var session = _sessions.GetOrAdd(id, _ => new GameSession(id, login.UserId, (ushort)login.ServerSequence, chat));
        line.Session = session;
        session.Enter(line, (ushort)login.ServerSequence, requests.Now);
    }
}
