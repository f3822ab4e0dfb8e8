/*
 * Runs the client scripts against a GameServer whose handler sends each packet straight back.
 * InitializeAsync starts the server and hands its settings to Deployment; the test then opens a
 * line as player 7 and talks through the events of ChatFacade. What comes back is gathered in
 * _heard, and Until steps the scripts' world until an expected entry is there.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Engine;
using Cinderhold.Services;
using Cinderhold.Services.Account;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;
using Cinderhold.Tests.ScriptBridge;
using Xunit;

namespace Cinderhold.Tests.Net;

/// <summary>Tests the game's own scripts in the interpreter, where they carry the chat over the game connection.</summary>
public sealed class ScriptedLineTests : IAsyncLifetime
{
    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-scripted-").FullName;
    private readonly Database _database = Database.InMemory();
    private readonly LoginTokens _tokens;
    private readonly GameServer _server;
    private readonly List<string> _heard = [];
    private ScriptHost? _host;

    public ScriptedLineTests()
    {
        _tokens = new LoginTokens(_database);
        _server = new GameServer(_tokens, new Requests(_database, TimeProvider.System), (_, send) => new Echo(send));
    }

    public async Task InitializeAsync()
    {
        var settings = new ServiceSettings("", _folder);
        await _server.Start(settings);
        Deployment.Use(settings.ForGame);
    }

    public async Task DisposeAsync()
    {
        MainReloadManager.ResetStaticVariableAndProperty(); // the app began sounds, timers and more
        _host?.Dispose();
        Deployment.Use(null);
        // The server's tokens and requests rest on the database, so the server ends first.
        await _server.DisposeAsync();
        _database.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private sealed class Echo(Action<byte[]> send) : IPacketHandler
    {
        /// <summary>
        /// The span is only valid during the call, so the packet is copied before it is sent back.
        /// </summary>
        public void Receive(ReadOnlySpan<byte> packet, RepeatedPacket? repeated) => send(packet.ToArray());

        public void Dispose()
        {
        }
    }

    /// <summary>
    /// Steps the world frame by frame until the text was heard, for at most 30 seconds. It then
    /// forgets everything heard, so a following Until waits for something that comes later. _host
    /// must have been set.
    /// </summary>
    private void Until(string heard)
    {
        for (var time = Stopwatch.StartNew(); !_heard.Contains(heard); Thread.Sleep(1))
        {
            Assert.True(time.Elapsed.TotalSeconds < 30, $"'{heard}' did not come, but: {string.Join('|', _heard)}");
            _host!.World.Step(1, 0.02f);
        }
        _heard.Clear();
    }

    private static void Say(string packet)
    {
        // Only the first bytes of the buffer are the packet.
        var buffer = new byte[100];
        int length = System.Text.Encoding.UTF8.GetBytes(packet, buffer);
        ChatFacade.sendMsgEvent.SafeInvoke(buffer, length);
        // A receiver that kept the buffer instead of copying the packet would now send zeros.
        Array.Clear(buffer);
    }

    [Fact]
    public void Chat_packets_go_and_come_also_after_a_break()
    {
        _host = new ScriptHost(typeof(ServerLine));
        new SceneObject("app").AddComponent<AppLaunch>();
        _host.Run("ServerLine", "Open", _server.Address, "7", _tokens.Give(7));
        ChatFacade.hotToMainEvent += (key, data) => _heard.Add($"{key} {data}");
        ChatFacade.recvMsgEvent += (packet, _) => _heard.Add(System.Text.Encoding.UTF8.GetString(packet));

        ChatFacade.mainToHotEvent.SafeInvoke("socketConnect", "call me");
        Until("socketConnectResult call me");
        Say("good evening");
        Until("good evening");

        _server.CutLines();
        // This is said right after the cut. It must not get lost: its echo is expected after the
        // news of the reconnection.
        Say("are you still there?");
        Until("gameReconnetSuccess ");
        Until("are you still there?");
    }
}
