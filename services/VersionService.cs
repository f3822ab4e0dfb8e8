using System.Collections.Generic;
using GameUpdate;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Cinderhold.Services;

/// <summary>Sends each game the number of the current content and the addresses of the other servers.</summary>
public sealed class VersionService(ContentServer content) : WebService
{
    /// <summary>The lowest content version that may be played. Games with older content must update before they start.</summary>
    public int LowestVersion { get; set; }

    /// <summary>The address where a newer game can be downloaded; "" if there is none.</summary>
    public string NewerGame { get; set; } = "";

    /// <summary>Whether the game itself is too old for the servers and must be replaced.</summary>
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
