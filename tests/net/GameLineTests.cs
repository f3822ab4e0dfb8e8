using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Services;
using Cinderhold.Services.Account;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;
using Communication;
using Xunit;

namespace Cinderhold.Tests.Net;

/// <summary>Tests the game connection and the game server over good and bad connections.</summary>
public sealed class GameLineTests : IAsyncLifetime
{
    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-game-").FullName;
    private readonly Database _database = Database.InMemory();
    private readonly LoginTokens _tokens;
    private readonly List<byte[]> _heardByServer = [];
    private readonly GameServer _server;
    private ServiceSettings _settings = new("", "");

    public GameLineTests()
    {
        _tokens = new LoginTokens(_database);
        _server = new GameServer(_tokens, new Requests(_database, TimeProvider.System), (_, answer) => new Echo(_heardByServer, answer));
    }

    public Task InitializeAsync()
    {
        RealTimer.Reset();
        _settings = new ServiceSettings("", _folder) { TimeForLogin = TimeSpan.FromSeconds(5) };
        return _server.Start(_settings);
    }

    public async Task DisposeAsync()
    {
        await _server.DisposeAsync();
        _database.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Replaces the chat: records each packet and sends it back.</summary>
    private sealed class Echo(List<byte[]> heard, Action<byte[]> answer) : IPacketHandler
    {
        public void Receive(ReadOnlySpan<byte> packet, RepeatedPacket? repeated)
        {
            heard.Add(packet.ToArray());
            answer(heard[^1]);
        }

        public void Dispose()
        {
        }
    }

    private sealed class Listener
    {
        public List<byte[]> Heard { get; } = [];
        public void Hear(GcChatTransMessage message) => Heard.Add(message.Packet);
    }

    private GameConnection Connect(string address, Listener listener, string? token = null)
    {
        var signer = RsaPssSigner.FromText(_settings.ForGame["gameServerKey"]);
        var connection = new GameConnection(address, 7, token ?? _tokens.Give(7),
            decoder => new SocketClient(decoder, signer) { Rest = TimeSpan.FromMilliseconds(1) });
        connection.On<GcChatTransMessage>(listener.Hear);
        connection.Connect();
        return connection;
    }

    /// <summary>Runs frames until a condition is true.</summary>
    private static void Until(Func<bool> isSo, GameConnection connection, int seconds = 60)
    {
        var time = Stopwatch.StartNew();
        for (int frame = 1; !isSo(); frame++)
        {
            Assert.True(time.Elapsed.TotalSeconds < seconds, "it did not come to that");
            connection.Manager.UpdateMsg();
            if (frame % 300 == 0) connection.Beat();
            Thread.Sleep(1);
        }
    }

    // Creates a packet with its number and unique data. Some packets are large enough to be compressed.
    private static byte[] Packet(int number)
    {
        var random = new Random(number);
        var packet = new byte[4 + random.Next(random.Next(10) == 0 ? 2000 : 60)];
        BitConverter.TryWriteBytes(packet, number);
        packet.AsSpan(4).Fill((byte)random.Next(256));
        return packet;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task Over_a_bad_line_every_message_arrives_right_in_order_and_once(int seed)
    {
        const int Count = 2000, MostOnTheWay = 50;
        await using var line = new BadLine(_server.Address, seed);
        var listener = new Listener();
        var connection = Connect(line.Address, listener);
        int said = 0;
        Until(() =>
        {
            while (said < Count && said - listener.Heard.Count < MostOnTheWay)
                connection.Send(new CgChatTransMessage { Packet = Packet(said++) });
            return listener.Heard.Count >= Count;
        }, connection);
        connection.Manager.CloseConnection();

        Assert.True(line.Connections > 5 && line.Flips > 3, $"{line.Cuts} cuts and {line.Flips} flips on {line.Connections} lines are no test");
        for (int i = 0; i < Count; i++) Assert.Equal(Packet(i), listener.Heard[i]);
        Assert.Equal(Count, listener.Heard.Count);
        Assert.Equal(listener.Heard, _heardByServer);
    }

    [Theory]
    [InlineData("7FFFFFFF", "")]
    [InlineData("FFFFFFFF", "")]
    [InlineData("00001001", "")] // more than 4 KB before the login
    [InlineData("00000004 3F", "")] // a request that breaks off
    [InlineData("00000004 40010000", "")] // a server's key
    [InlineData("00000005 3F01004104", "")] // a part of a key
    [InlineData("", "0000 0000 00FF 00000000")] // nobody knows this request
    [InlineData("", "0000 0000 000A 7FFFFFFF")]
    [InlineData("", "0000 0000")]
    [InlineData("", "0000 0000 0001 00000002 0AFF")] // a login that breaks off
    public void What_is_no_request_ends_its_line(string inTheClear, string request)
    {
        using var line = new Socket(SocketType.Stream, ProtocolType.Tcp);
        line.Connect(IPEndPoint.Parse(_server.Address));
        if (inTheClear != "") line.Send(Convert.FromHexString(inTheClear.Replace(" ", "")));
        else SendSecretly(line, Convert.FromHexString(request.Replace(" ", "")));
        AssertEnds(line);
    }

    [Fact]
    public void The_id_of_a_session_is_short()
    {
        using var line = new Socket(SocketType.Stream, ProtocolType.Tcp);
        line.Connect(IPEndPoint.Parse(_server.Address));
        var message = new CgLogin { UserId = 7, Token = _tokens.Give(7), Session = new string('x', 65) };
        var login = ThriftSerialize.Serialize(new Envelope(message));
        SendSecretly(line, [0, 0, 0, 0, 0, 1, 0, 0, 0, (byte)login.Length, .. login]);
        AssertEnds(line);
    }

    private void SendSecretly(Socket line, byte[] request)
    {
        using var stream = new NetworkStream(line);
        using var session = new ClientCryptoSession(EcdhKeyHolder.Generate(), RsaPssSigner.FromText(_settings.ForGame["gameServerKey"]));
        line.Send(session.CreateKeyExchangePacket());
        var length = new byte[4];
        stream.ReadExactly(length);
        var key = new byte[BinaryPrimitives.ReadInt32BigEndian(length)];
        stream.ReadExactly(key);
        Assert.Null(session.ReceiveInterceptor(key));
        line.Send(session.SendInterceptor(request));
    }

    private static void AssertEnds(Socket line)
    {
        Assert.True(line.Poll(TimeSpan.FromSeconds(20), SelectMode.SelectRead));
        Assert.Equal(0, line.Receive(new byte[10], SocketFlags.None, out _));
    }

    [Fact]
    public async Task A_server_with_another_key_is_left_alone_for_a_while()
    {
        await using var line = new BadLine(_server.Address, 1);
        using var otherKey = RSA.Create(2048);
        _settings.ForGame["gameServerKey"] = Convert.ToBase64String(otherKey.ExportSubjectPublicKeyInfo());
        var connection = Connect(line.Address, new Listener());
        int frames = 0;
        Until(() => ++frames > 1000, connection); // three beats
        Assert.False(connection.IsIn);
        Assert.InRange(line.Connections, 2, 4);
        connection.Manager.CloseConnection();
    }

    [Fact]
    public void Nobody_comes_in_as_somebody_else()
    {
        var connection = Connect(_server.Address, new Listener(), _tokens.Give(8));
        Until(() => connection.IsRefused, connection);
        Assert.False(connection.IsIn);
        Assert.False(connection.Manager.IsConnect());
    }
}
