using System;
using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Threading;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Cinderhold.Services;

/// <summary>
/// Serves the files of all published versions, for example "/content.12_android/Common.spriteatlas". The packed content is
/// published when the newest version is requested for the first time, and again whenever it has been packed anew.
/// </summary>
public sealed class ContentServer : WebService
{
    private const string ListName = "ResList.json.gz";

    private readonly ConcurrentDictionary<int, PublishedVersion> _versions = new();
    private readonly Lock _publishing = new();
    private string _packedContent = "";
    private DateTime _packedAt;

    /// <summary>The newest version, which up-to-date games have installed.</summary>
    public PublishedVersion Newest
    {
        get
        {
            lock (_publishing)
            {
                var packedAt = File.GetLastWriteTimeUtc(Path.Combine(_packedContent, PublishedVersion.VersionFile));
                if (packedAt != _packedAt) Publish(new PublishedVersion(_packedContent));
                _packedAt = packedAt;
            }
            return _versions.Values.MaxBy(version => version.Number)!;
        }
    }

    /// <summary>The beginning of the addresses; the number of the version is appended to it.</summary>
    public string Root => Address + "/content";

    public void Publish(PublishedVersion version) => _versions[version.Number] = version;

    protected override void Map(WebApplication app, ServiceSettings settings)
    {
        _packedContent = settings.Content;
        app.MapGet("/content.{version:int}_android/{**name}", (int version, string name) =>
            !_versions.TryGetValue(version, out var published) ? Results.NotFound()
            : name == ListName ? Results.Bytes(published.List, "application/gzip")
            : published.Find(name) is { } file ? Results.File(file, "application/octet-stream", enableRangeProcessing: true)
            : Results.NotFound());
    }

    protected override void Tell(ServiceSettings settings)
    {
        // The version service sends this address to the game.
    }
}
