using System;
using System.IO;
using Cinderhold.Engine;
using ZMatch3Editor;

namespace Cinderhold;

/// <summary>
/// Decides which files, addresses and stored settings scripts may use. Scripts are downloaded, so they may read the package and the
/// player's folder, except for the login, the log, the data of the services and the files that decide which scripts run.
/// </summary>
internal static class ScriptReach
{
    // Prefixes of protected names at the top of the player's folder. Prefixes, because temporary files beside settings.json have
    // longer names.
    private static readonly string[] _closed = ["services", "settings.json", "in-use", "dbg", "output"];

    // An update takes its file lists from these folders and verifies the stored scripts by them, so scripts must change neither. An
    // update can run beside the scripts, which could exchange a file after it was verified.
    private static readonly string[] _records = ["update/ver", "update/tmp", "update/res/HotFixProject"];

    private static readonly string[] _ownSettings =
    [
        DesktopActivity.TokenSetting, EncryptUtility.KeySetting, LoadHotFixDllStep.DeveloperSetting,
        Match3FileUtil.LevelPathKey, Match3FileUtil.UnitPathKey,
    ];

    public static bool MayRead(string path) => Below(Folders.Persistent, path) is { } name
        ? !Array.Exists(_closed, closed => name.StartsWith(closed, StringComparison.OrdinalIgnoreCase))
        : Below(Folders.Packaged, path) != null;

    public static bool MayWrite(string path) =>
        Below(Folders.Persistent, path) is { } name && MayRead(path)
        && !Array.Exists(_records, record => name.StartsWith(record, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Whether an address may be downloaded. A "file:" address would copy a local file to a folder that scripts can read.
    /// </summary>
    public static bool IsWebAddress(string address) =>
        address.StartsWith("http://", StringComparison.OrdinalIgnoreCase)
        || address.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Whether scripts may open a connection to "host:port". They may connect to the game server that the login has named, and to no
    /// other.
    /// </summary>
    public static bool MayConnect(string address) => address == ClientConfig.GetGameServer(PlatformFacade.GameServer);

    /// <summary>Whether a stored setting belongs to the client alone, so that scripts may neither read nor change it.</summary>
    public static bool IsOwnSetting(string key) =>
        Array.IndexOf(_ownSettings, key) >= 0 || key.StartsWith(AbstractPlatformFacade.StoredLogin, StringComparison.Ordinal);

    /// <summary>Sends a request whose address may come from a script. It fails for a local file that scripts may not read.</summary>
    public static WebRequest SendWithinReach(this WebRequest request)
    {
        request.MayRead = MayRead;
        return request.Send();
    }

    /// <summary>Returns the path relative to a folder: "" for the folder itself, null for a path outside of it.</summary>
    private static string? Below(string folder, string path)
    {
        if (path == "" || path.Contains('\0')) return null;
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + "/", full = Path.GetFullPath(path) + "/";
        return full.StartsWith(root, StringComparison.Ordinal) ? full[root.Length..] : null;
    }
}
