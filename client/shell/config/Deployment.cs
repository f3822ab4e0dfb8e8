using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Addresses and keys of the services that the client uses. They are read from the JSON file that the environment variable
/// CINDERHOLD_SERVICES names; the local services write that file when they start.
/// </summary>
public static class Deployment
{
    private static Dictionary<string, string>? _given;

    /// <summary>Returns a setting by its name, or "" if it does not exist.</summary>
    public static string Get(string name) => Read()?.GetValueOrDefault(name) ?? "";

    /// <summary>
    /// Returns the current address of a service. Restarted local services may use another port than they had before, and the old one
    /// may belong to another program by now.
    /// </summary>
    /// <param name="known">The address that the version or account service has named. It counts if the file has none.</param>
    /// <returns>"" while the local services are not running.</returns>
    public static string Locate(string name, string known) => Read() is { } settings ? settings.GetValueOrDefault(name, known) : "";

    /// <summary>Replaces the settings of the file; null uses the file again.</summary>
    public static void Use(Dictionary<string, string>? settings) => _given = settings == null ? null : new(settings);

    public static void Set(string name, string value) => (_given ??= Read() ?? [])[name] = value;

    /// <summary>Reads the file each time, since its addresses change. Null if it does not exist, because services are starting.</summary>
    private static Dictionary<string, string>? Read()
    {
        if (_given != null) return _given;
        string? file = Environment.GetEnvironmentVariable("CINDERHOLD_SERVICES");
        if (string.IsNullOrEmpty(file)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)) ?? [];
        }
        catch (FileNotFoundException)
        {
            return null;
        }
        catch (Exception exception) when (exception is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Error($"{file}: expected the addresses of the services, got: {exception.Message}");
            return [];
        }
    }
}
