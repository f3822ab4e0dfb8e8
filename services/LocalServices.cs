using System;
using System.Threading.Tasks;
using Cinderhold.Services.Account;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Game;

namespace Cinderhold.Services;

/// <summary>All the servers that the game talks to, on this machine.</summary>
public sealed class LocalServices : IAsyncDisposable
{
    private readonly IService[] _services;

    private LocalServices(ServiceSettings settings)
    {
        Settings = settings;
        Content = new ContentServer();
        Versions = new VersionService(Content);
        Game = new GameServer(Tokens, (player, send) => new ChatSession(Chat.Room, send, player));
        // In this order: a later one may tell where an earlier one is.
        _services = [Content, Game, new AccountService(Tokens), Chat, Versions];
    }

    public ServiceSettings Settings { get; }
    public ContentServer Content { get; }
    public VersionService Versions { get; }
    public ChatService Chat { get; } = new();
    public GameServer Game { get; }
    public LoginTokens Tokens { get; } = new();

    /// <inheritdoc cref="ServiceSettings"/>
    public static async Task<LocalServices> Start(string content, string data)
    {
        var services = new LocalServices(new ServiceSettings(content, data));
        foreach (var service in services._services) await service.Start(services.Settings);
        return services;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (var service in _services) await service.DisposeAsync();
    }
}
