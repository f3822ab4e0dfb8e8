using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Stored settings. Those of the current player have keys that begin with the player's uid; those of the device have methods with
/// "Cur" in their names.
/// </summary>
public class LocalDataManager
{
    private const string Bool = "Bool";

    public static void SetInt(string key, int value) => StoredSettings.Set(Uid + key, value);

    public static int GetInt(string key) => StoredSettings.GetInt(Uid + key);

    public static void SetFloat(string key, float value) => StoredSettings.Set(Uid + key, value);

    public static float GetFloat(string key) => StoredSettings.GetFloat(Uid + key);

    public static void SetString(string key, string value) => StoredSettings.Set(Uid + key, value);

    public static string GetString(string key) => StoredSettings.GetText(Uid + key);

    public static void SetBool(string key, bool value) => StoredSettings.Set(Uid + key + Bool, value.ToString());

    public static bool GetBool(string key)
    {
        var stored = Uid + key + Bool;
        return StoredSettings.Has(stored) && bool.Parse(StoredSettings.GetText(stored));
    }

    /// <summary>Stores the default value when there is none yet.</summary>
    public static bool GetBool(string key, bool defaultValue)
    {
        if (!StoredSettings.Has(Uid + key + Bool)) SetBool(key, defaultValue);
        return GetBool(key);
    }

    /// <summary>For a player with the uid 0, this is the setting of the device.</summary>
    public static bool HasKey(string key, bool withUID) =>
        StoredSettings.Has(withUID && Player.GameUid != 0 ? Uid + key : key);

    public static void SetCurInt(string key, long value) =>
        StoredSettings.Set(key, value.ToString(CultureInfo.InvariantCulture));

    public static long GetCurInt(string key, long defaultValue = 0) =>
        long.TryParse(StoredSettings.GetText(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static void SetCurString(string key, string value) => StoredSettings.Set(key, value);

    public static string GetCurString(string key, string defaultValue) =>
        StoredSettings.GetText(key) is { Length: > 0 } text ? text : defaultValue;

    public static void SetCurBool(string key, bool value) => StoredSettings.Set(key + Bool, value.ToString());

    public static bool GetCurBool(string key) => bool.TryParse(StoredSettings.GetText(key + Bool), out var value) && value;

    /// <summary>Stores the default value when there is none yet or it is damaged.</summary>
    public static bool GetCurBool(string key, bool defaultValue)
    {
        if (bool.TryParse(StoredSettings.GetText(key + Bool), out var value)) return value;
        SetCurBool(key, defaultValue);
        return defaultValue;
    }

    /// <summary>Deletes all settings, including those that were stored without this class.</summary>
    public static void ClearData() => StoredSettings.DeleteAll();

    private static ChatPlayerData Player =>
        ChatPlayerData.Instance ?? throw new InvalidOperationException("nobody has logged in, so there are no player's settings");

    // Read at each call, since another player may have logged in.
    private static string Uid => Player.GameUid.ToString(CultureInfo.InvariantCulture);
}
