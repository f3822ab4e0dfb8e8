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
    /// <summary>The maximum length in bytes of a request's headers and of its body.</summary>
    private const int LongestPart = 4096;

    private WebApplication? _app;

    public string Address { get; private set; } = "";

    /// <summary>Lets tests and scenes inject failures. Called before each request is handled; true if it has answered the request.</summary>
    public Func<HttpContext, Task<bool>>? Interfere { get; set; }

    public async Task Start(ServiceSettings settings)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            (kestrel.Limits.MaxRequestHeadersTotalSize, kestrel.Limits.MaxRequestBodySize) = (LongestPart, LongestPart);
            kestrel.Limits.RequestHeadersTimeout = settings.TimeForLogin;
        }).UseUrls($"http://127.0.0.1:{settings.Ports.For(this)}");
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

    /// <summary>Maps the service's routes.</summary>
    protected abstract void Map(WebApplication app, ServiceSettings settings);

    /// <summary>Adds the service's address to the game's settings.</summary>
    protected abstract void Tell(ServiceSettings settings);
}
