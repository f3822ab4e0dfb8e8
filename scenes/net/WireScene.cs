/*
 * Runs a game server with an in-memory database and lets two players chat with it over a line that
 * can be cut. Messages go from WirePlayer through CuttableLine to GameServer, and back the same
 * way. The players are kept going by Pump, which Frames calls in each frame and Until calls while
 * a step waits. The steps must run in order, because they count all messages heard since the
 * start.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Services;
using Cinderhold.Services.Account;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;
using Communication;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows two players who talk through the game server. The connection can be interrupted; messages sent in the meantime arrive
/// later.
/// </summary>
public sealed class WireScene : VisualScene
{
    private static readonly string[] _sayings = ["The dead are at the east wall.", "Light the signal fire!",
        "Twenty more behind the mill.", "We hold.", "Send wood, and bread.", "On its way."];

    private const double SecondsBetweenBeats = 0.5;

    private readonly Stopwatch _sinceBeat = Stopwatch.StartNew();
    private GameServer _server = null!;
    private CuttableLine _line = null!;
    private DirectoryInfo _folder = null!;
    private WirePlayer[] _players = [];
    private WirePhone[] _phones = [];
    private Label _cutting = null!;
    /// <summary>
    /// Counts what the steps and the buttons say together, so that the sayings are used in turn and
    /// begin again after the sixth.
    /// </summary>
    private int _saying;

    public override string About => "two players chat through the local game server; their line can be cut and mended";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("both are in", () => Until(() => _players.All(p => p.IsIn))),
        new("they talk", () =>
        {
            Say(_players[0]);
            // The speaker hears himself too, so one message makes one entry in both lists.
            Until(() => _players.All(p => p.Heard.Count == 1));
            Say(_players[1]);
            Until(() => _players.All(p => p.Heard.Count == 2));
        }),
        new("the line is cut", () =>
        {
            Cut();
            // Waits until both have noticed the loss, so that the next messages are really said
            // without a connection.
            Until(() => _players.All(p => !p.IsIn));
            foreach (var player in _players) Say(player);
        }),
        new("the line is back", () =>
        {
            Cut();
            // Two messages from before the cut and one from each player during it make 4. If one
            // were lost, the wait would time out.
            Until(() => _players.All(p => p.IsIn && p.Heard.Count == 4));
        }),
    ];

    public override void Build()
    {
        _ = new InterfaceStage();
        RealTimer.Reset();
        _folder = Directory.CreateTempSubdirectory("cinderhold-wire-");
        var database = Database.InMemory();
        var tokens = new LoginTokens(database);
        var room = new ChatRoom(database, TimeProvider.System);
        // The ids must be those that the players get below from i + 1, for which their tokens are
        // made too.
        database.Run(db => db.Execute($"INSERT INTO players (id, name, head) VALUES (1, 'Maren', ''), (2, 'Tobin', '')"));
        _server = new GameServer(tokens, new Requests(database, TimeProvider.System), (player, send) => new ChatSession(room, send, player));
        var settings = new ServiceSettings("", _folder.FullName);
        _server.Start(settings).Wait();
        // The server must have started, since its address is needed here. The players are given
        // the line's address instead, as a cut could not reach them otherwise.
        _line = new CuttableLine(_server.Address);

        var key = RsaPssSigner.FromText(settings.ForGame["gameServerKey"]);
        _players = new[] { "Maren", "Tobin" }.Select((name, i) => new WirePlayer(i + 1, name, _line.Address, tokens.Give(i + 1), key)).ToArray();

        var screen = InterfaceStage.Screen;
        var backdrop = UiKit.Add(screen, "backdrop").AddComponent<TextureWidget>();
        backdrop.mainTexture = BuiltInAssets.Load<Texture2D>("art/backdrops/hold-at-dusk");
        backdrop.color = Color.Gray;
        backdrop.depth = -10;
        backdrop.SetAnchor(screen.SceneObject, -100, 0, 100, 0);
        _phones = [.. _players.Select((player, i) => new WirePhone(screen, i == 0 ? 480 : -480, player, () => Say(player)))];
        _cutting = InterfaceStage.Button(screen, 0, 0, 460, "Cut the line", Cut, "button-brown").GetComponentInChildren<Label>()!;
        new SceneObject("wire").AddComponent<Frames>().Scene = this;
    }

    public override void Close()
    {
        // The players leave before their line and the server go, and the server's folder is
        // deleted only after the server has ended.
        foreach (var player in _players) player.Leave();
        _line.Dispose();
        _server.DisposeAsync().AsTask().Wait();
        _folder.Delete(recursive: true);
        InterfaceStage.Close();
    }

    private void Say(WirePlayer player) => player.Say(_sayings[_saying++ % _sayings.Length]);

    /// <summary>
    /// Toggles, so that it serves both steps and the button, whose caption names what the next
    /// press will do.
    /// </summary>
    private void Cut()
    {
        _line.IsCut = !_line.IsCut;
        _cutting.text = _line.IsCut ? "Mend the line" : "Cut the line";
    }

    // Waits in real time, since the servers do not use the scene's clock.
    private void Until(Func<bool> holds)
    {
        for (var time = Stopwatch.StartNew(); !holds(); Thread.Sleep(1))
        {
            // Ends a wait that would otherwise block the scene forever, as this loop holds its
            // thread.
            if (time.Elapsed.TotalSeconds > 20) throw new TimeoutException("the line does not do what the scene shows");
            Pump();
        }
    }

    private void Pump()
    {
        // The heartbeat is more frequent than in the game, so that an interruption is noticed quickly.
        bool beats = _sinceBeat.Elapsed.TotalSeconds >= SecondsBetweenBeats;
        if (beats) _sinceBeat.Restart();
        foreach (var player in _players)
        {
            player.Update();
            if (beats) player.Beat();
        }
    }

    private sealed class Frames : Component
    {
        [NotAuthored] public WireScene Scene = null!;

        private void OnFrame()
        {
            // The players are updated first, so that the phones show what this frame has brought.
            Scene.Pump();
            foreach (var phone in Scene._phones) phone.Show();
        }
    }
}
