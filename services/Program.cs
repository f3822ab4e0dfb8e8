using System;
using System.IO;
using System.Net.Http;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Services;

/// <summary>
/// Runs the services as long as a game needs them, and writes their addresses to the game's settings file. A second game on this
/// machine uses the services of the first, so that their players meet.
/// </summary>
internal static class Program
{
    /// <summary>The exit code after which ./play does not start the services again, unless a game is running.</summary>
    private const int CannotStart = 3;

    private static async Task<int> Main(string[] args)
    {
        if (args is not [var content, var data, var settingsFile, var starter])
        {
            Console.Error.WriteLine("Cinderhold.Services CONTENT-FOLDER DATA-FOLDER SETTINGS-FILE PROCESS-TO-LIVE-WITH");
            return 2;
        }
        Console.SetOut(new LogWriter(Console.Out));
        Console.SetError(new LogWriter(Console.Error));
        // Disposed last: the next services must not open the database before these have made their last copy.
        using var games = new RunningGames(Path.GetFullPath(data));
        try
        {
            Directory.CreateDirectory(data);
            games.Add(settingsFile, starter);
            // While other services run, this process stands by to take over if they are killed.
            for (bool hasJoined = false; !games.TryServe(); await Task.Delay(hasJoined ? 250 : 50))
            {
                if (!games.IsRunning(starter)) return 0;
                hasJoined = hasJoined || games.Join(settingsFile);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Refuse(data, error);
        }
        string portsFile = Path.Combine(data, "ports.json");
        var settings = new ServiceSettings(Path.GetFullPath(content), Path.GetFullPath(data)) { Ports = KeptPorts.Read(portsFile) };
        await using var services = await TryStart(settings);
        if (services == null) return CannotStart;
        settings.Ports.Write(portsFile);
        games.Tell(services.Settings.ForGame);
        _ = Rehearse(services);
        await games.WaitForLast();
        return 0;
    }

    private static async Task<LocalServices?> TryStart(ServiceSettings settings)
    {
        try
        {
            return await LocalServices.Start(settings);
        }
        catch (Exception error) when (error is InvalidDataException or UnauthorizedAccessException or SqliteException)
        {
            Refuse(settings.Data, error);
            return null;
        }
    }

    private static int Refuse(string data, Exception error)
    {
        Console.Error.WriteLine($"The services cannot use {data}: {error.Message}");
        return CannotStart;
    }

    /// <summary>
    /// Sends one request to the version service while the game's window opens, since the first answer takes much longer than later
    /// ones.
    /// </summary>
    private static async Task Rehearse(LocalServices services)
    {
        try
        {
            using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false });
            await client.GetStringAsync(services.Settings.ForGame["versionService"]);
        }
        catch (HttpRequestException)
        {
            // The content is still being packed.
        }
    }
}
