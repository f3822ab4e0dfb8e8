using System;
using System.Text.Json;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>The response of the version service. The names are the keys of its JSON.</summary>
public class VMSData
{
    private static readonly JsonSerializerOptions _options = new() { IncludeFields = true };

    public VersionSetting? versionSetting;
    public ServerSetting? serverSetting;
    public AssetSetting? assetSetting;
    /// <summary>The languages that the game may offer, separated by commas; empty for all.</summary>
    public string? languages;

    public bool CheckValid() => versionSetting != null && serverSetting != null && assetSetting != null;

    /// <summary>Returns an address whose traffic others could read or change on the way; null if there is none.</summary>
    public string? FindUnprotected() => Array.Find(
        [versionSetting?.updateUrl, serverSetting?.serverUrl, serverSetting?.noticeUrl, assetSetting?.url, assetSetting?.secondaryUrl],
        static address => !string.IsNullOrEmpty(address) && !WebAddress.IsProtected(address));

    public static VMSData? Parse(string json) => JsonSerializer.Deserialize<VMSData>(json, _options);
    public string ToJson() => JsonSerializer.Serialize(this, _options);
}

public class VersionSetting
{
    /// <summary>Whether a store is reviewing this build.</summary>
    public bool evaluation;
    /// <summary>Whether this version of the game is too old to run.</summary>
    public bool forceUpdate;
    /// <summary>Whether a newer version of the game is available at <see cref="updateUrl"/>.</summary>
    public bool showUpdate;
    public string? updateUrl;
    public string? excelDataVersion;
    public string? assetVersion;
    public string? minAssetVersion;
    public string? fileListVersion;
    /// <summary>The digest of the resource list of <see cref="assetVersion"/>.</summary>
    public string? fileListMd5;
}

public class ServerSetting
{
    /// <summary>The address of the account service.</summary>
    public string? serverUrl;
    public string? noticeUrl;
}

public class AssetSetting
{
    public string? url;
    public string? secondaryUrl;
}
