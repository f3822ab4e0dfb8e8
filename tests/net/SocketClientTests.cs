/*
 * Drives a SocketClient over a connection to a FakeServer in the same process. Meet connects both
 * and returns the client's first frame, from which the server makes its signed key frame; once the
 * client has accepted that, sealed messages go both ways. The client reports through two queues
 * that the tests have to empty: Until reads net actions, Take reads responses.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading;
using Communication;
using Xunit;

namespace Cinderhold.Tests.Net;

public sealed class SocketClientTests : IDisposable
{
    private readonly FakeServer _server = new();
    private readonly SocketClient _client;
    private readonly List<string> _actions = [];

    public SocketClientTests()
    {
        RealTimer.Reset();
        _client = new SocketClient(new DefaultCommunicationMessageFactory { protocolFactory = new Note.Factory() },
            _server.Signer)
        { Rest = TimeSpan.FromMilliseconds(5) };
    }

    public void Dispose()
    {
        _client.Close();
        _server.Dispose();
    }

    /// <summary>Waits for an action that begins with a text, and returns all actions up to then.</summary>
    private string Until(string action)
    {
        var time = Stopwatch.StartNew();
        // Only the newest action is compared and the loop stops at the first match, so later
        // actions stay in the client's queue for the next call.
        while (_actions.Count == 0 || !_actions[^1].StartsWith(action, StringComparison.Ordinal))
        {
            Assert.True(time.Elapsed.TotalSeconds < 20, $"'{action}' did not come, but: {string.Join('|', _actions)}");
            if (_client.DequeueNetAction() is { } next) _actions.Add($"{next.Type} {next.ExtParam}".TrimEnd());
            else Thread.Sleep(1);
        }
        string all = string.Join('|', _actions);
        _actions.Clear();
        return all;
    }

    private void Connect()
    {
        var first = _server.Meet(_client);
        _server.Line.Send(_server.KeyFrame(first));
        Until("ConnectSuccess");
    }

    /// <summary>
    /// Ten bytes of header, with the code in the sixth and the body's length 2 in the tenth; then
    /// tag 16 (field 2 as a varint) and the number, which must be below 128 to fit into one byte.
    /// </summary>
    private static byte[] Response(int code, int number) => [0, 0, 0, 0, 0, (byte)code, 0, 0, 0, 2, 16, (byte)number];

    /// <summary>
    /// One call of HandleReceiveMsg releases a limited batch, so what exceeds it is left for the
    /// next Take.
    /// </summary>
    private string Take()
    {
        List<string> taken = [];
        _client.HandleReceiveMsg();
        while (_client.PopHandleMsg() is IResponsePacket packet) taken.Add($"{packet.GetMessageCode()}:{((Note)packet.GetData()).Number}");
        return string.Join(' ', taken);
    }

    [Fact]
    public void A_line_lives_from_its_keys_to_its_end_and_can_be_made_anew()
    {
        // The same client and server go through both rounds, so Close must leave nothing behind
        // that hinders a second connection.
        for (int life = 0; life < 2; life++)
        {
            var first = _server.Meet(_client);
            // 0x45 announces a frame of 69 bytes: 3F 01, the key's length 0x0041 and its 65 bytes,
            // which begin with 04.
            Assert.Equal("000000453F01004104", Convert.ToHexString(first[..9]));

            // A response follows directly after the key, and is read together with the next piece.
            var key = _server.KeyFrame(first);
            _server.Line.Send([.. key, .. _server.Seal(Response(7, 1))]);
            Assert.Equal("ConnectStart|SocketExchangeKey|ConnectSuccess", Until("ConnectSuccess"));
            Assert.True(_client.CheckNetStateIsConnected());
            Assert.Equal(5, _client.IsRealConnected());
            Thread.Sleep(50);
            // The response behind the key is not delivered yet; it appears as 7:1 in the first
            // batch below.
            Assert.Equal("", Take());

            // Three have priority; of the others sixteen go with them. They come in two pieces.
            var burst = Enumerable.Range(2, 22).SelectMany(i => _server.Seal(Response(i % 7 == 0 ? 5 : 7, i))).ToArray();
            _server.Line.Send(burst.AsSpan(0, 100));
            Thread.Sleep(20);
            _server.Line.Send(burst.AsSpan(100));
            Thread.Sleep(200);
            // This batch has sixteen responses: first the three with code 5, then thirteen with
            // code 7 in the order they were sent. The other seven wait for the next call.
            Assert.Equal("5:7 5:14 5:21 7:1 7:2 7:3 7:4 7:5 7:6 7:8 7:9 7:10 7:11 7:12 7:13 7:15", Take());
            Assert.Equal("7:16 7:17 7:18 7:19 7:20 7:22 7:23", Take());

            _client.SendMessage(new DefaultRequestPacket("Note", 9, 0, [1, 2, 3], 0));
            Assert.Equal([1, 2, 3], _server.Open());

            _client.Close();
            string end = Until("ConnectClose");
            // The two loops report their ends separately, so the test does not rely on the order
            // of the reports.
            Assert.Contains("SocketError RecvThreadLoop ", end);
            Assert.Contains("SocketError SendThreadLoop:", end);
            Assert.False(_client.IsConnect());
        }
        _client.Close();
        Assert.Null(_client.DequeueNetAction());
    }

    /// <summary>
    /// A frame begins with its length as a signed number, so FFFFFFFF is -1. Such a length is
    /// reported a second time by the receiving loop. In 40010041 the last two bytes announce a key
    /// of 65 bytes, but none follow.
    /// </summary>
    [Theory]
    [InlineData("00000002 4101", "DecodeMsg error:Invalid magic number")]
    [InlineData("00000004 40010041", "DecodeMsg error:key exchange: expected 65 bytes of the public key, got 0")]
    [InlineData("00000004 4001FFFF", "DecodeMsg error:key exchange: expected the length of the public key, got -1")]
    [InlineData("FFFFFFFF", "DecodeMsg error:expected a frame of 0 to 65540 bytes, got -1|RecvThreadLoop expected a frame")]
    [InlineData("7FFFFFFF", "DecodeMsg error:expected a frame of 0 to 65540 bytes, got 2147483647|RecvThreadLoop expected a frame")]
    public void What_is_no_key_is_told_and_never_connects(string bytes, string errors)
    {
        _server.Meet(_client);
        _server.Line.Send(Convert.FromHexString(bytes.Replace(" ", "")));
        foreach (string error in errors.Split('|')) Until("SocketError " + error);
        Assert.False(_client.CheckNetStateIsConnected());
    }

    [Fact]
    public void Only_the_servers_own_signature_counts()
    {
        var first = _server.Meet(_client);
        const string Refused = "SocketError DecodeMsg error:the server's key does not bear the server's signature";
        // No signature, one of zeros, and a real one over other bytes. A refusal leaves the line
        // open, so the right key can still follow on it.
        foreach (var sign in new Func<byte[], byte[]?>[] { _ => null, _ => new byte[256], _ => _server.Sign([1, 2, 3]) })
        {
            _server.Line.Send(_server.KeyFrame(first, sign));
            Until(Refused);
        }
        Assert.False(_client.CheckNetStateIsConnected());
        _server.Line.Send(_server.KeyFrame(first));
        Until("ConnectSuccess");
    }

    [Fact]
    public void A_broken_frame_is_dropped_alone_and_a_broken_length_ends_the_line()
    {
        Connect();
        var broken = _server.Seal(Response(7, 1));
        // Byte 20 lies behind the four bytes of the length, so the frame keeps its borders and the
        // next one can be read.
        broken[20] ^= 1;
        _server.Line.Send([.. _server.Seal(Response(7, 0)), .. broken, .. _server.Seal(Response(7, 2)), 0, 0, 0, 3, 1, 2, 3]);
        Until("SocketError DecodeMsg error:");
        Until("SocketError DecodeMsg error:expected a sealed message of 28 bytes or more, got 3");
        Assert.Equal("7:0 7:2", Take());
        Assert.Equal(5, _client.IsRealConnected());

        // The length of random data must not be trusted.
        var noise = new Random(5);
        var bytes = new byte[200_000];
        noise.NextBytes(bytes);
        // This makes the length at least 0x70000000, which is positive but far above the limit of
        // 67108864 bytes (64 MiB).
        bytes[0] = 0x70;
        long before = GC.GetTotalAllocatedBytes();
        _server.Line.Send(bytes);
        Until("SocketError RecvThreadLoop expected a frame of 0 to 67108864 bytes");
        // The count covers all threads of the process. Reserving the announced length would go far
        // beyond these 4 MiB.
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 4 << 20);
        Assert.False(_client.CheckNetStateIsConnected());
    }

    [Fact]
    public void A_server_that_goes_or_is_not_there_is_noticed()
    {
        Connect();
        _server.Line.Dispose();
        Until("SocketError RecvThreadLoop recSize < 0 , the remote socket is close...");
        // The state falls from 5 to 2 when the server goes, yet Close still has to report its
        // ConnectClose.
        Assert.Equal(2, _client.IsRealConnected());
        _client.Close();
        Until("ConnectClose");

        // Dispose runs again at the end of the test, so FakeServer must bear a second call.
        _server.Dispose();
        _client.TryConnect("127.0.0.1", 1);
        Assert.StartsWith("ConnectStart|ConnectFail SocketException errorCode:ConnectionRefused,detail:", Until("ConnectFail"));
        // This is a name and no IP address; it gives an error of TryConnect instead of a
        // ConnectFail.
        _client.TryConnect("localhost", 1);
        Until("SocketError TryConnect ");
    }
}
