using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json;
using System.Threading.Tasks;

namespace Cinderhold.Services;

/// <summary>
/// The games that use the same services. Each game has a file, named after its process, with the path of its settings and the start time
/// of the process. The services run until the last of these processes has ended.
/// </summary>
internal sealed class RunningGames(string folder) : IDisposable
{
    private const string Ending = ".game";

    private readonly string _addresses = Path.Combine(folder, "addresses.json"), _lock = Path.Combine(folder, "services.lock");
    private FileStream? _turn;

    public void Add(string settingsFile, string process) =>
        WriteWhole(Path.Combine(folder, process + Ending), Encoding.UTF8.GetBytes($"{settingsFile}\n{StartOf(process)}"));

    /// <summary>
    /// Takes the services' lock file until it is disposed; false when other services hold it. The system releases it if this process is
    /// killed. The addresses of earlier services are deleted, since other programs may have taken their ports.
    /// </summary>
    public bool TryServe()
    {
        try
        {
            _turn = new FileStream(_lock, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return false;
        }
        File.Delete(_addresses);
        foreach (string settings in SettingsOfGames()) File.Delete(settings);
        return true;
    }

    /// <summary>
    /// Writes the addresses of the running services to a game's settings. False if the services are just starting or ending.
    /// </summary>
    public bool Join(string settingsFile)
    {
        try
        {
            WriteWhole(settingsFile, File.ReadAllBytes(_addresses));
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>Writes the addresses of these services to the settings of all running games.</summary>
    public void Tell(Dictionary<string, string> addresses)
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(addresses);
        WriteWhole(_addresses, text);
        foreach (string settings in SettingsOfGames()) WriteWhole(settings, text);
    }

    public async Task WaitForLast()
    {
        var addresses = File.ReadAllBytes(_addresses);
        while (true)
        {
            while (AnyRuns()) await Task.Delay(500);
            // A game may have joined at the last moment. The services of a game that starts after this line wait for the lock.
            File.Delete(_addresses);
            if (!AnyRuns()) break;
            WriteWhole(_addresses, addresses);
        }
    }

    public void Dispose() => _turn?.Dispose();

    public bool IsRunning(string process) => SettingsOf(Path.Combine(folder, process + Ending)) != null;

    private bool AnyRuns() => SettingsOfGames().Count > 0;

    private List<string> SettingsOfGames() => Directory.GetFiles(folder, "*" + Ending).Select(SettingsOf).OfType<string>().ToList();

    /// <summary>Returns the settings of the game that a file belongs to. If the game has ended, deletes the files and returns null.</summary>
    private static string? SettingsOf(string game)
    {
        try
        {
            string[] lines = File.ReadAllLines(game);
            // The system may have given the id of an ended game to another program, which has another start time.
            if (lines is [var settings, var start] && start == StartOf(Path.GetFileNameWithoutExtension(game))) return settings;
            if (lines is [{ Length: > 0 } ended, ..]) File.Delete(ended);
            File.Delete(game);
        }
        catch (IOException)
        {
            // Another services process has deleted the file first.
        }
        return null;
    }

    /// <summary>Returns when a process has started; null if it has ended.</summary>
    private static string? StartOf(string process)
    {
        const int StartTime = 20; // its place behind the program's name, which is in parentheses and may contain spaces
        try
        {
            // The class library's start time would change on Linux whenever the clock is set.
            if (OperatingSystem.IsLinux()) return File.ReadAllText($"/proc/{process}/stat").Split(')')[^1].Split(' ')[StartTime];
            using var running = Process.GetProcessById(int.Parse(process, CultureInfo.InvariantCulture));
            return running.StartTime.Ticks.ToString(CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is IOException or ArgumentException or InvalidOperationException)
        {
            return null;
        }
    }

    // The file is replaced as a whole, since the game may read it at any moment.
    private static void WriteWhole(string file, byte[] text)
    {
        File.WriteAllBytes(file + ".tmp", text);
        File.Move(file + ".tmp", file, overwrite: true);
    }
}
