using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json;
using System.Threading.Tasks;

namespace Cinderhold.Services;

/// <summary>
/// The games that use the same services. Each game has a file with the id of its process and the path of its settings. The services
/// run until the last of these processes has ended.
/// </summary>
internal sealed class RunningGames(string folder)
{
    private const string Ending = ".game";

    private readonly string _addresses = Path.Combine(folder, "addresses.json"), _lock = Path.Combine(folder, "services.lock");
    private FileStream? _turn;

    public void Add(string settingsFile, string process) => File.WriteAllText(Path.Combine(folder, process + Ending), settingsFile);

    /// <summary>Takes the services' lock file; false when other services hold it. The system releases it if this process is killed.</summary>
    public bool TryServe()
    {
        try
        {
            _turn = new FileStream(_lock, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            File.Delete(_addresses);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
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

    public void Tell(Dictionary<string, string> addresses, string settingsFile)
    {
        var text = JsonSerializer.SerializeToUtf8Bytes(addresses);
        WriteWhole(_addresses, text);
        WriteWhole(settingsFile, text);
    }

    public async Task WaitForLast()
    {
        var addresses = File.ReadAllBytes(_addresses);
        while (true)
        {
            while (AnyRuns()) await Task.Delay(500);
            // A game may have joined at the last moment. A game that starts after this line starts its own services.
            File.Delete(_addresses);
            if (!AnyRuns()) break;
            WriteWhole(_addresses, addresses);
        }
        _turn!.Dispose();
    }

    public bool IsRunning(string process) => Runs(Path.Combine(folder, process + Ending));

    private bool AnyRuns() => Directory.GetFiles(folder, "*" + Ending).Count(Runs) > 0;

    /// <summary>Whether the game that this file belongs to is running. The files of a game that has ended are deleted.</summary>
    private static bool Runs(string game)
    {
        try
        {
            using var process = Process.GetProcessById(int.Parse(Path.GetFileNameWithoutExtension(game), CultureInfo.InvariantCulture));
            if (!process.HasExited) return true;
        }
        catch (Exception error) when (error is ArgumentException or FormatException)
        {
            // The process has ended.
        }
        try
        {
            File.Delete(File.ReadAllText(game));
            File.Delete(game);
        }
        catch (Exception error) when (error is IOException or ArgumentException)
        {
            // Another services process has deleted the file first.
        }
        return false;
    }

    // The file is replaced as a whole, since the game may read it at any moment.
    private static void WriteWhole(string file, byte[] text)
    {
        File.WriteAllBytes(file + ".tmp", text);
        File.Move(file + ".tmp", file, overwrite: true);
    }
}
