using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Cinderhold.Engine;

/// <summary>Settings that are stored on disk by key: whole numbers, floats and texts.</summary>
public static class StoredSettings
{
    // A setting can be NaN or infinite, which must not keep the others from being stored.
    private static readonly JsonSerializerOptions _anyFloat = new() { NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals };

    private static Dictionary<string, object>? _values;
    private static string? _loadedFrom;

    private static string FilePath => Path.Combine(Folders.Persistent, "settings.json");

    /// <summary>The settings as they were before the last change. They are read if the file itself is lost or damaged.</summary>
    private static string EarlierPath => FilePath + ".earlier";

    public static bool Has(string key) => Values().ContainsKey(key);
    public static int GetInt(string key, int otherwise = 0) => Values().GetValueOrDefault(key) is int value ? value : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Values().GetValueOrDefault(key) is float value ? value : otherwise;
    public static string GetText(string key, string otherwise = "") => Values().GetValueOrDefault(key) is string value ? value : otherwise;

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value);

    public static void Delete(string key)
    {
        if (Values().Remove(key)) Save();
    }

    public static void DeleteAll() => DeleteAllBut(static _ => false);

    public static void DeleteAllBut(Predicate<string> stays)
    {
        foreach (string key in Values().Keys)
            if (!stays(key)) Values().Remove(key);
        Save();
    }

    /// <summary>
    /// Stores all settings. Every change does this already, so that a killed game loses nothing. Other calls matter only if an
    /// earlier change could not be stored.
    /// </summary>
    public static void Save()
    {
        if (_values == null) return;
        var kinds = new Dictionary<string, Dictionary<string, object>> { ["int"] = [], ["float"] = [], ["text"] = [] };
        foreach (var (key, value) in _values) kinds[value switch { int => "int", float => "float", _ => "text" }][key] = value;
        try
        {
            Write(kinds);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The game goes on with a full disk. The next change, or the end of the game, tries to store all settings again.
            Log.Error($"{FilePath}: the settings could not be stored ({error.Message})");
        }
    }

    private static void Write(Dictionary<string, Dictionary<string, object>> kinds)
    {
        // The player's login is among the settings, so only this user may read the file, from its creation on.
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        WholeFile.Replace(FilePath, next =>
        {
            using var file = new FileStream(next, options);
            JsonSerializer.Serialize(file, kinds, _anyFloat);
        }, EarlierPath);
    }

    private static void Put(string key, object value)
    {
        if (Values().TryGetValue(key, out var old) && old.Equals(value)) return;
        Values()[key] = value;
        Save();
    }

    private static Dictionary<string, object> Values()
    {
        if (_values != null && _loadedFrom == FilePath) return _values;
        _loadedFrom = FilePath;
        if (TryRead(FilePath, out _values)) return _values;
        if (File.Exists(FilePath)) File.Move(FilePath, FilePath + ".damaged", overwrite: true);
        // Without the login that is among the settings, the player would lose his town.
        if (TryRead(EarlierPath, out _values)) Save();
        return _values;
    }

    private static bool TryRead(string path, out Dictionary<string, object> values)
    {
        values = [];
        if (!File.Exists(path)) return false;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var kind in file.RootElement.EnumerateObject())
                foreach (var entry in kind.Value.EnumerateObject())
                    values[entry.Name] = kind.Name switch
                    {
                        "int" => entry.Value.GetInt32(),
                        "float" => entry.Value.Deserialize<float>(_anyFloat),
                        _ => entry.Value.GetString() ?? "",
                    };
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            Log.Error($"{path}: not the settings that were stored ({error.Message})");
            values = [];
            return false;
        }
    }
}
