/*
 * Builds the servers around one database and one Requests object, starts them in turn and shuts
 * them down. The constructor does the wiring, and Start then awaits each service before the
 * database copying begins. DisposeAsync stops the services first, then the copying, and closes the
 * database last.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using Cinderhold.Services.Account;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Game;
using Cinderhold.Services.Player;
using Cinderhold.Services.Road;
using Cinderhold.Services.Storage;
using Cinderhold.Services.Towns;
using Cinderhold.Services.Worlds;

namespace Cinderhold.Services;

/// <summary>All the servers that the game uses, running on this machine.</summary>
public sealed class LocalServices : IAsyncDisposable
{
    private readonly IService[] _services;
    private readonly CancellationTokenSource _ends = new();
    /// <summary>
    /// Holds a finished task until Start replaces it, so awaiting it is valid before then.
    /// </summary>
    private Task _copying = Task.CompletedTask;

    private LocalServices(ServiceSettings settings)
    {
        Settings = settings;
        Database = Database.Open(settings.Data);
        Tokens = new LoginTokens(Database);
        Content = new ContentServer();
        Versions = new VersionService(Content);
        Chat = new ChatService(new ChatRoom(Database, settings.Clock), Tokens);

        Requests = new Requests(Database, settings.Clock);
        Road = new RoadService(Requests, settings.Content);
        // The length is passed as a function, so it is read at each call and not fixed here.
        Players.Handle(Requests, () => Road.Length);
        Road.BossBeaten += Chat.Room.TellBossBeaten;
        Towns = new TownService(Requests, settings.Content);
        WallWatch.Handle(Requests);
        _ = new WorldService(Requests, Towns);

        // Chat sessions of game connections use Chat.Room, the same room that hears of beaten
        // bosses.
        Game = new GameServer(Tokens, Requests, (player, send) => new ChatSession(Chat.Room, send, player));
        Database.Restored += Game.CutLines;
        Database.Restored += Chat.CutLines;
        // The order matters: later services may need the addresses of earlier ones.
        _services = [Content, Game, new AccountService(Database, Tokens), Chat, Versions];
    }

    public ServiceSettings Settings { get; }
    public Database Database { get; }
    public LoginTokens Tokens { get; }
    public ContentServer Content { get; }
    public VersionService Versions { get; }
    public Requests Requests { get; }
    public RoadService Road { get; }
    public TownService Towns { get; }
    public ChatService Chat { get; }
    public GameServer Game { get; }

    /// <inheritdoc cref="ServiceSettings"/>
    public static Task<LocalServices> Start(string content, string data) => Start(new ServiceSettings(content, data));

    public static async Task<LocalServices> Start(ServiceSettings settings)
    {
        var services = new LocalServices(settings);
        // The services share one settings object, so starting them in parallel could let one read
        // an address before it is added.
        foreach (var service in services._services) await service.Start(settings);
        // The task is kept, not awaited, because it runs until _ends is cancelled.
        services._copying = services.Database.KeepCopies(services._ends.Token);
        return services;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var service in _services) await service.DisposeAsync();
        Chat.Room.Dispose();
        // Cancelling lets the copying end, and awaiting it keeps the database open until the
        // copying has finished with it.
        await _ends.CancelAsync();
        await _copying;
        Database.Dispose();
    }
}
