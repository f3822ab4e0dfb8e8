using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Addresses and keys of the services that the game talks to. They are settings, not code: the local services write
/// theirs to a file when they start, and CINDERHOLD_SERVICES names it.
/// </summary>
public static class Deployment
{
    private static Dictionary<string, string>? _settings;

    /// <summary>A setting by name; empty when there is none.</summary>
    public static string Get(string name) => (_settings ??= Read()).GetValueOrDefault(name, "");

    /// <summary>Takes these settings in place of the file's.</summary>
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
