using System;
using System.Globalization;
using System.IO;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Cinderhold;

/// <summary>Compares the versions of the package with those of the stored files, and deletes stored files that are older.</summary>
public class LocalVersionLoadStep
{
    private const int State_LoadPackageVersion = 1;
    private const int State_LoadLocalVersion = 2;
    private const int State_Finish = 3;

    public void Enter()
    {
        PreLoadView.SetProgressTip("Loading0001");
        UpdateState(State_LoadPackageVersion);
    }

    private void UpdateState(int state)
    {
        D.warn("[Loading Step] : UpdateState {0}", state);
        DataCountUtils.SetEvent("LocalVersionLoadStep_" + state, ClientConfig.GetPhoneBaseInfo(int.MinValue));
        if (state == State_LoadPackageVersion) LoadPackageVersion();
        else if (state == State_LoadLocalVersion) LoadLocalVersion();
    }

    private void LoadPackageVersion() =>
        WWWRequest.Get($"{PlatformManager.streamingAssetsWWWPath}/{ClientConfig.LOCAL_VERSION_PATH}", response =>
        {
            var record = Parse(response.www?.text ?? "");
            if (PlatformManager.IsReleasePackage)
            {
                ClientConfig.Asset_Version = Version(record, "asset_version");
                ClientConfig.Meta_Version = Version(record, "meta_version");
                ClientConfig.Locale_Version = Version(record, "locale_version");
                ClientConfig.Hotfix_Version = Version(record, "hotfixDll_version");
                ClientConfig.BuildNumber = record["buildNumber"]?.ToString() ?? "";
            }
            UpdateState(State_LoadLocalVersion);
        }, null, 0);

    private void LoadLocalVersion()
    {
        string path = Path.Combine(PlatformManager.persistentDataPath, ClientConfig.LOCAL_VERSION_PATH);
        var record = File.Exists(path) ? Parse(File.ReadAllText(path)) : null;
        string asset = "0", meta = "0", locale = "0", hotfix = "0";
        if (record != null)
        {
            (asset, meta) = (Version(record, "asset_version"), Version(record, "meta_version"));
            (locale, hotfix) = (Version(record, "locale_version"), Version(record, "hotfixDll_version"));
            var storage = ClientConfig.ConfigStorage;
            if (Number(meta) < Number(ClientConfig.Meta_Version)) storage.Delete(ClientConfig.LOCAL_META_PATH);
            else if (!storage.Exists(ClientConfig.LOCAL_META_PATH, false)) meta = "0";
            if (Number(locale) < Number(ClientConfig.Locale_Version))
                foreach (string language in (string[])[LoadLocalLocaleStep.ChooseLanguage(), "English"])
                    storage.Delete(string.Format(ClientConfig.LOCAL_LOCALE_PATH, language));
            if (Number(hotfix) < Number(ClientConfig.Hotfix_Version)) storage.Delete(ClientConfig.HOTFIX_SCRIPTS_PATH + ".bytes");
        }
        ClientConfig.Cache_AssetVersion = asset;
        ClientConfig.Cache_MetaVersion = meta;
        ClientConfig.Cache_LocaleVersion = locale;
        ClientConfig.Cache_HotfixDllVersion = hotfix;
        ClientConfig.Local_AssetVersion = Larger(asset, ClientConfig.Asset_Version);
        ClientConfig.Local_MetaVersion = Larger(meta, ClientConfig.Meta_Version);
        ClientConfig.Local_LocaleVersion = Larger(locale, ClientConfig.Locale_Version);
        ClientConfig.Local_HotfixDllVersion = Larger(hotfix, ClientConfig.Hotfix_Version);
        UpdateState(State_Finish);
    }

    private static JsonObject Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text) as JsonObject ?? [];
        }
        catch (JsonException exception)
        {
            OutputLogger.Error($"{ClientConfig.LOCAL_VERSION_PATH}: expected a JSON object, got: {exception.Message}");
            return [];
        }
    }

    private static string Version(JsonObject record, string name) => record[name]?.ToString() ?? "0";
    private static long Number(string version) => long.TryParse(version, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) ? number : 0;
    private static string Larger(string a, string b) => Math.Max(Number(a), Number(b)).ToString(CultureInfo.InvariantCulture);
}
