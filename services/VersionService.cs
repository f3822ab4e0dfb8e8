using System.Collections.Generic;
using GameUpdate;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Cinderhold.Services;

/// <summary>Tells each game which content is current, and where the other servers are.</summary>
public sealed class VersionService(ContentServer content) : WebService
{
    /// <summary>The lowest version that may still play; all below it update before they start.</summary>
    public int LowestVersion { get; set; }

    /// <summary>Where a newer game is to be had; empty when there is none.</summary>
    public string NewerGame { get; set; } = "";

    /// <summary>The game itself is too old for its servers.</summary>
    public bool MustBeReplaced { get; set; }

    protected override void Map(WebApplication app, ServiceSettings settings) =>
        app.MapGet("/version", () => Results.Text(Answer(settings).ToJson(), "application/json"));

    protected override void Tell(ServiceSettings settings) =>
        settings.ForGame["versionService"] = settings.ForGame["versionServiceBackup"] = settings.ForGame["versionServiceInternal"] = Address + "/version";

    private VMSData Answer(ServiceSettings settings)
    {
        var newest = content.Newest;
        return new VMSData
        {
            versionSetting = new VersionSetting
            {
                assetVersion = newest.Number.ToString(),
                minAssetVersion = (LowestVersion == 0 ? newest.Number : LowestVersion).ToString(),
                fileListMd5 = newest.ListDigest,
                forceUpdate = MustBeReplaced,
                showUpdate = NewerGame != "",
                updateUrl = NewerGame,
            },
            serverSetting = new ServerSetting { serverUrl = settings.ForGame.GetValueOrDefault("accountService", ""), noticeUrl = "" },
            assetSetting = new AssetSetting { url = content.Root, secondaryUrl = "" },
            languages = "",
        };
    }
}
