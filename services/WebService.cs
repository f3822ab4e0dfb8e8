using System;
using System.Linq;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Cinderhold.Services;

/// <summary>A service that answers web requests.</summary>
public abstract class WebService : IService
{
    private WebApplication? _app;

    public string Address { get; private set; } = "";

    /// <summary>Asked before each answer; true when it gave one in the service's place. For those who try how the game bears bad luck.</summary>
    public Func<HttpContext, Task<bool>>? Interfere { get; set; }

    public async Task Start(ServiceSettings settings)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseKestrel(static kestrel => kestrel.AddServerHeader = false).UseUrls($"http://127.0.0.1:{settings.Ports.For(this)}");
        _app = builder.Build();
        _app.Use(async (context, next) =>
        {
            if (Interfere == null || !await Interfere(context)) await next(context);
        });
        Map(_app, settings);
        await _app.StartAsync();
        Address = _app.Urls.First();
        settings.Ports.Note(this, new Uri(Address).Port);
        Tell(settings);
    }

    public async ValueTask DisposeAsync()
    {
        if (_app != null) await _app.DisposeAsync();
        GC.SuppressFinalize(this);
    }

    /// <summary>Says what it answers.</summary>
    protected abstract void Map(WebApplication app, ServiceSettings settings);

    /// <summary>Tells the game where it is.</summary>
    protected abstract void Tell(ServiceSettings settings);
}
