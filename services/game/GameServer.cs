using System;
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Services.Account;

namespace Cinderhold.Services.Game;

/// <summary>The game server: it knows its players, and hands their chat packets on.</summary>
/// <param name="tokens">Who may come in.</param>
/// <param name="chat">Lets a player into the chat, and gives it the way to him.</param>
public sealed class GameServer(LoginTokens tokens, Func<long, Action<byte[]>, IPacketHandler> chat) : IService
{
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(10);

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource _ends = new();
    private readonly ConcurrentDictionary<GameLine, bool> _lines = new();
    private readonly ConcurrentDictionary<string, GameSession> _sessions = new();
    private ServerKey? _key;

    public string Address => $"127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";

    public Task Start(ServiceSettings settings)
    {
        _key = new ServerKey(settings.Data);
        _listener.Start();
        settings.ForGame["gameServer"] = Address;
        settings.ForGame["gameServerKey"] = _key.PublicKey;
        _ = Accept();
        return Task.CompletedTask;
    }

    /// <summary>Cuts all lines, as a bad network does.</summary>
    public void CutLines()
    {
        foreach (var line in _lines.Keys) line.Dispose();
    }

    public ValueTask DisposeAsync()
    {
        _ends.Cancel();
        _listener.Dispose();
        CutLines();
        return ValueTask.CompletedTask;
    }

    private async Task Accept()
    {
        try
        {
            while (true) _ = Serve(await _listener.AcceptSocketAsync(_ends.Token));
        }
        catch (Exception error) when (error is OperationCanceledException or SocketException or ObjectDisposedException)
        {
            // The service ends.
        }
    }

    private async Task Serve(Socket socket)
    {
        socket.NoDelay = true;
        var line = new GameLine(socket, _key!, Handle);
        _lines[line] = true;
        await line.Serve();
        _lines.TryRemove(line, out _);
        if (line.Session is not { } session) return;
        session.Leave(line);
        await Task.Delay(_patience, _ends.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (session.IsAwayFor(_patience) && _sessions.TryRemove(session.Id, out _)) session.Dispose();
    }

    private void Handle(GameLine line, int orderId, IGameProtocol message)
    {
        if (line.Session != null) line.Session.Receive(line, orderId, message);
        else if (message is CgLogin login) LogIn(line, login);
        // Anything else came before the login, and comes again after it.
    }

    private void LogIn(GameLine line, CgLogin login)
    {
        if (!tokens.IsOf(login.UserId, login.Token))
        {
            line.Send(new GcLogin());
            return;
        }
        string id = $"{login.UserId} {login.Session}";
        var session = _sessions.GetOrAdd(id, _ => new GameSession(id, login.UserId, chat));
        line.Session = session;
        session.Enter(line, (ushort)login.ServerSequence);
    }
}
