using System.Globalization;
using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Cinderhold;

// The versions of assets, tables, texts and scripts: those of the server, of the package, of the stored files and of the files in
// use.
public static partial class ClientConfig
{
    public static string assetVersion = "0", metaVersion = "0", localeVersion = "0", hotfixVersion = "0";
    public static string Asset_Version = "0", Meta_Version = "0", Locale_Version = "0", Hotfix_Version = "0";
    public static string Cache_AssetVersion = "0", Cache_MetaVersion = "0", Cache_LocaleVersion = "0", Cache_HotfixDllVersion = "0";
    public static string Local_AssetVersion = "0", Local_MetaVersion = "0", Local_LocaleVersion = "0", Local_HotfixDllVersion = "0";

    public static bool IsDownloadAsset() => IsOlder(Local_AssetVersion, assetVersion);
    public static bool IsDownloadMeta() => IsOlder(Local_MetaVersion, metaVersion);
    public static bool IsDownloadLocale() => IsOlder(Local_LocaleVersion, localeVersion);

    /// <summary>Returns the version as the loading screen and the log show it, for example "1.0.0_7(120.-.3.2)".</summary>
    public static string GetVersionInfo(bool isLoadingShow)
    {
        string text = appVersion;
        if (!string.IsNullOrEmpty(BuildNumber)) text += "_" + BuildNumber;
        if (!PlatformManager.IsReleasePackage) text += "_isDevelop";
        if (isLoadingShow && PlatformManager.IsReleasePackage) return text;
        return $"{text}({OrDash(Local_AssetVersion)}.{OrDash(Local_HotfixDllVersion)}.{OrDash(Local_MetaVersion)}.{OrDash(Local_LocaleVersion)})";
    }

    /// <summary>Writes the local versions to a file, for the next start.</summary>
    public static void SaveLocalVersion()
    {
        var record = new JsonObject
        {
            ["asset_version"] = Local_AssetVersion,
            ["meta_version"] = Local_MetaVersion,
            ["locale_version"] = Local_LocaleVersion,
            ["hotfixDll_version"] = Local_HotfixDllVersion,
        };
        Directory.CreateDirectory(PlatformManager.persistentDataPath);
        string path = Path.Combine(PlatformManager.persistentDataPath, LOCAL_VERSION_PATH);
        File.WriteAllText(path + ".new", record.ToJsonString(new JsonSerializerOptions { WriteIndented = true }));
        File.Move(path + ".new", path, overwrite: true);
    }

    private static string OrDash(string? version) => string.IsNullOrEmpty(version) ? "-" : version;

    private static bool IsOlder(string local, string server) =>
        long.Parse(local, CultureInfo.InvariantCulture) < long.Parse(server, CultureInfo.InvariantCulture);
}
