using System;
using System.IO;
using Cinderhold.Engine;
using ZMatch3Editor;

namespace Cinderhold;

/// <summary>
/// Which files, addresses and stored settings scripts may name. Scripts are downloaded: they get at the package and at the
/// player's folder, but not at what proves who the player is, what the services keep, or what says which scripts run.
/// </summary>
internal static class ScriptReach
{
    // Beginnings of names at the top of the player's folder; the settings' file has others beside it while it is written.
    private static readonly string[] _closed = ["services", "settings.json", "in-use", "dbg"];

    // The update's lists and records vouch for the stored scripts.
    private const string Records = "update/ver";

    private static readonly string[] _ownSettings =
    [
        DesktopActivity.TokenSetting, EncryptUtility.KeySetting, LoadHotFixDllStep.DeveloperSetting,
        Match3FileUtil.LevelPathKey, Match3FileUtil.UnitPathKey,
    ];

    public static bool MayRead(string path) => Below(Folders.Persistent, path) is { } name
        ? !Array.Exists(_closed, closed => name.StartsWith(closed, StringComparison.OrdinalIgnoreCase))
        : Below(Folders.Packaged, path) != null;

    public static bool MayWrite(string path) =>
        Below(Folders.Persistent, path) is { } name && MayRead(path) && !name.StartsWith(Records, StringComparison.OrdinalIgnoreCase);

    /// <summary>Downloads come from the web: a file of this machine would be copied to where scripts can read it.</summary>
    public static bool IsWebAddress(string address) =>
        address.StartsWith("http://", StringComparison.OrdinalIgnoreCase)
        || address.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    /// <summary>True for a stored setting that scripts neither read nor change.</summary>
    public static bool IsOwnSetting(string key) =>
        Array.IndexOf(_ownSettings, key) >= 0 || key.StartsWith(AbstractPlatformFacade.StoredLogin, StringComparison.Ordinal);

    /// <summary>Sends a request whose address a script may have chosen: it fails for a file that scripts may not read.</summary>
    public static WebRequest SendWithinReach(this WebRequest request)
    {
        request.MayRead = MayRead;
        return request.Send();
    }

    /// <summary>A path's name under a folder: "" for the folder itself, null outside of it.</summary>
    private static string? Below(string folder, string path)
    {
        if (path == "" || path.Contains('\0')) return null;
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + "/", full = Path.GetFullPath(path) + "/";
        return full.StartsWith(root, StringComparison.Ordinal) ? full[root.Length..] : null;
    }
}
