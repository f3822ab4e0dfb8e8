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
    private static Dictionary<string, string>? _settings;

    /// <summary>Returns a setting by its name, or "" if it does not exist.</summary>
    public static string Get(string name) => (_settings ??= Read()).GetValueOrDefault(name, "");

    /// <summary>Replaces the settings of the file; null reads the file again.</summary>
    public static void Use(Dictionary<string, string>? settings) => _settings = settings;

    private static Dictionary<string, string> Read()
    {
        string? file = Environment.GetEnvironmentVariable("CINDERHOLD_SERVICES");
        if (string.IsNullOrEmpty(file)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)) ?? [];
        }
        catch (Exception exception) when (exception is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Error($"{file}: expected the addresses of the services, got: {exception.Message}");
            return [];
        }
    }
}
