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
/// The games that share one run of the services. Each leaves a file that says which process it is and where its settings
/// lie; the first one's services stay until the last one's process has ended.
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

    /// <summary>Gives a game the addresses of the services that run; false when they are just starting or ending.</summary>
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
            // A game may have come in at the last moment. A game that comes after this starts its own services.
            File.Delete(_addresses);
            if (!AnyRuns()) break;
            WriteWhole(_addresses, addresses);
        }
        _turn!.Dispose();
    }

    public bool IsRunning(string process) => Runs(Path.Combine(folder, process + Ending));

    private bool AnyRuns() => Directory.GetFiles(folder, "*" + Ending).Count(Runs) > 0;

    /// <summary>True if the game of this file runs; the files of one that has ended are deleted.</summary>
    private static bool Runs(string game)
    {
        try
        {
            using var process = Process.GetProcessById(int.Parse(Path.GetFileNameWithoutExtension(game), CultureInfo.InvariantCulture));
            if (!process.HasExited) return true;
        }
        catch (Exception error) when (error is ArgumentException or FormatException)
        {
            // It has ended.
        }
        try
        {
            File.Delete(File.ReadAllText(game));
            File.Delete(game);
        }
        catch (Exception error) when (error is IOException or ArgumentException)
        {
            // Another process of the services was faster.
        }
        return false;
    }

    // The game may read the file at any moment, so it must never be half written.
    private static void WriteWhole(string file, byte[] text)
    {
        File.WriteAllBytes(file + ".tmp", text);
        File.Move(file + ".tmp", file, overwrite: true);
    }
}
