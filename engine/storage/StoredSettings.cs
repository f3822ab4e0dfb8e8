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
    /// Has no effect, since every change is written at once, so that a killed game loses nothing. It exists for callers that expect
    /// it.
    /// </summary>
    public static void Save()
    {
        if (_values == null) return;
        var kinds = new Dictionary<string, Dictionary<string, object>> { ["int"] = [], ["float"] = [], ["text"] = [] };
        foreach (var (key, value) in _values) kinds[value switch { int => "int", float => "float", _ => "text" }][key] = value;
        string next = FilePath + ".new";
        // The player's login is among the settings, so only this user may read the file, from its creation on.
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Delete(next);
        using (var file = new FileStream(next, options)) JsonSerializer.Serialize(file, kinds, _anyFloat);
        File.Move(next, FilePath, overwrite: true);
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
        _values = [];
        if (!File.Exists(FilePath)) return _values;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllBytes(FilePath));
            foreach (var kind in file.RootElement.EnumerateObject())
                foreach (var entry in kind.Value.EnumerateObject())
                    _values[entry.Name] = kind.Name switch
                    {
                        "int" => entry.Value.GetInt32(),
                        "float" => entry.Value.Deserialize<float>(_anyFloat),
                        _ => entry.Value.GetString() ?? "",
                    };
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or FormatException)
        {
            string aside = FilePath + ".damaged";
            File.Move(FilePath, aside, overwrite: true);
            Log.Error($"{FilePath}: not the settings that were stored ({exception.Message}); put aside as {aside}");
        }
        return _values;
    }
}
