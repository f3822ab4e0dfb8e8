/*
 * Supplies the client's build data, file paths and service addresses to the rest of the program.
 * Addresses are looked up in Deployment at each access, so they can change while the game runs,
 * whereas most other values are plain static fields. Paths are built on demand from the platform
 * and the config storage. The app version is read on first use, and that read also sets its
 * numeric form.
 */
using System.Collections.Generic;
using System.Text.Json;
using Cinderhold.Engine;
using ShareLibs;

namespace Cinderhold;

/// <summary>
/// Global settings and state of the client: build, service addresses, versions, the player's account and the server's clock.
/// </summary>
public static partial class ClientConfig
{
    /// <summary>
    /// SaveLocalVersion writes this file under persistentDataPath, first with the suffix ".new",
    /// and then moves it over the old one.
    /// </summary>
    public const string LOCAL_VERSION_PATH = "VersionInfo.bytes";
    public const string LOCAL_META_PATH = "Common/meta_Main.bytes";
    /// <summary>
    /// Needs string.Format to fill in {0} before it is a usable path.
    /// </summary>
    public const string LOCAL_LOCALE_PATH = "Common/Locale_{0}.bytes";
    public const string LOCAL_ASSET_PATH = "Common/Assets.bytes";
    public const string HOTFIXDLL_FILE_NAME = "HotFixProjectDll";
    public const string META_PATH = "Config/Common/Meta";
    public const string LOCALE_PATH = "Config/Common/Locale";
    private const string VersionService = "versionService", BackupService = "versionServiceBackup";
    public const string ANDROID_TRUNK = "android_trunk";
    public const string ANDROID_PRE_RELEASE = "android_pre_release";

    public static string androidBundleID = "com.brindle.XQB.gp";
    public static string biAppId = "109";
    public static string biAppIdDev = "109000";
    public static string adsAndroidAppId = "3494889";
    public static string adsIOSAppId = "3494888";
    /// <summary>
    /// Read once, when the static fields are initialized; later changes in Deployment do not reach
    /// it. It is "" if the setting is missing.
    /// </summary>
    public static string applovinSdkKey = Deployment.Get("advertisingKey");
    public static string? Release_CDN;
    public static string? UPDATA_DIR { get; set; }
    private static string? _preloginIP;
    private static string? _onlinePrefix;
    private static string _appVersion = "";
    /// <summary>
    /// Filled by the first read of appVersion, so read that property before this field.
    /// </summary>
    public static int appVersionNum;
    public static string appURL = "";
    /// <summary>
    /// No int is smaller than this start value, so no version is below the minimum until one is
    /// set.
    /// </summary>
    public static int minVersionNum = int.MinValue;
    public static int mainFrameVer = int.MinValue;
    /// <summary>
    /// The start value is not empty, so GetVersionInfo appends "_0" until a build number is set.
    /// </summary>
    public static string BuildNumber = "0";
    public static string mapAssetUsedResources = "Map_Asset_Path";

    public static bool IsEditorDownloadHotFix;
    public static bool IsEvaluation;
    /// <summary>Whether scripts restart the game with the loaded assets; caches and the script domain are then kept.</summary>
    public static bool biIsReloading;
    public static bool isFirstEnterGame = true;
    public static int state;
    public static int subState;
    public static int step;
    public static long state_time;
    /// <summary>
    /// RunTasks passes this to the scheduler in each frame, so a new value takes effect with the
    /// next update.
    /// </summary>
    public static int TaskScheduleUpdateLimit = 20;
    public static int FrameIndex;

    public static IStorage ConfigStorage => StorageManager.Instance.Get(StorageManager.eStorageTypes.Config);

    /// <summary>
    /// The setter goes through Deployment.Set, which keeps the settings in memory from then on. The
    /// services file is not read again, for any setting, until Deployment.Use(null).
    /// </summary>
    public static string VMS_EXTRANT_URL { get => Deployment.Get(VersionService); set => Deployment.Set(VersionService, value); }
    public static string VMSExtrantUrlBackup1 { get => Deployment.Get(BackupService); set => Deployment.Set(BackupService, value); }
    public static string VMS_INTERNAL_URL => Deployment.Get("versionServiceInternal");
    /// <summary>
    /// An "accountService" entry in the settings wins over the assigned value, so the getter may
    /// return something other than what was set. It gives "" while the services file does not
    /// exist.
    /// </summary>
    public static string? PRELOGIN_IP { get => Deployment.Locate("accountService", _preloginIP ?? ""); set => _preloginIP = value; }
    public static string? ONLINE_PREFIX { get => _onlinePrefix; set => _onlinePrefix = value; }
    public static bool IsReleaserServer => PlatformManager.IsExtrant;
    public static bool IsForceUseLocalConfig => false;

    /// <summary>
    /// With an empty PRELOGIN_IP, this and the next two methods return only the path, for example
    /// "/api/".
    /// </summary>
    public static string GetStorageHost() => PRELOGIN_IP + "/uploadhead/";
    public static string GetLoginIP() => PRELOGIN_IP + "/api/";
    public static string GetFullGetIpsUrl() => PRELOGIN_IP + "/api/getGameServerList";

    /// <summary>Returns the current address of the game server that the account service has named; "" while it is not running.</summary>
    public static string GetGameServer(string named) => Deployment.Locate("gameServer", named);

    /// <summary>Returns the address of the version service; every second attempt uses the backup service.</summary>
    public static string GetVMSUrl(int tryCount) =>
        !PlatformManager.IsExtrant ? VMS_INTERNAL_URL
        : tryCount % 2 != 0 ? VMSExtrantUrlBackup1
        : VMS_EXTRANT_URL;

    public static string appVersion
    {
        get
        {
            // The empty string marks a version that has not been read yet.
            if (_appVersion == "")
            {
                _appVersion = Machine.Version;
                appVersionNum = CommonUtil.GetAppVersionNumber(_appVersion);
            }
            return _appVersion;
        }
    }

    /// <summary>
    /// Every platform except IOS uses the Android folder, editors included.
    /// </summary>
    public static string HOTFIX_SCRIPTS_PATH =>
        ConfigStorage.GetRelativePath((PlatformManager.platformType == PlatformType.IOS ? "IOS/" : "Android/") + HOTFIXDLL_FILE_NAME);

    public static string ONLINE_ASSET_PATH
    {
        get
        {
            // Bundle mode is tested first, so an OSX editor in that mode uses "Android" instead of
            // "osx".
            string folder = PlatformManager.IsBundleModeEditor ? "Android" : PlatformManager.platformType switch
            {
                PlatformType.OSXEditor => "osx",
                PlatformType.IOS => "IOS",
                PlatformType.WindowsEditor or PlatformType.Android => "Android",
                _ => "",
            };
            // {0} stays in the result for the caller to fill in.
            return ConfigStorage.GetRelativePath(folder + "/Assets.{0}.bytes");
        }
    }

    /// <summary>
    /// The list is cleared before parsing, so null, empty or malformed text leaves it empty;
    /// malformed text also throws a JsonException.
    /// </summary>
    public static void updateBindPlatforms(string? platformJson)
    {
        bindPlatforms.Clear();
        if (!string.IsNullOrEmpty(platformJson)) bindPlatforms.AddRange(JsonSerializer.Deserialize<List<string>>(platformJson) ?? []);
    }

    /// <summary>Resets only these two fields when the game restarts; all others keep their values.</summary>
    public static void ResetStatic()
    {
        isFirstEnterGame = true;
        biIsReloading = false;
    }
}
