using System;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Net.Http;
using System.Text.Json;
using System.Threading.Tasks;

namespace Cinderhold.Services;

/// <summary>Runs the services as long as the game's starter lives, and writes their addresses where the game reads them.</summary>
internal static class Program
{
    private static async Task<int> Main(string[] args)
    {
        if (args is not [var content, var data, var settingsFile, var starter])
        {
            Console.Error.WriteLine("Cinderhold.Services CONTENT-FOLDER DATA-FOLDER SETTINGS-FILE PROCESS-TO-LIVE-WITH");
            return 2;
        }
        Directory.CreateDirectory(data);
        await using var services = await LocalServices.Start(Path.GetFullPath(content), Path.GetFullPath(data));
        // Whole or not at all: the game may look at any moment.
        File.WriteAllText(settingsFile + ".tmp", JsonSerializer.Serialize(services.Settings.ForGame));
        File.Move(settingsFile + ".tmp", settingsFile, overwrite: true);
        _ = Rehearse(services);
        try
        {
            using var process = Process.GetProcessById(int.Parse(starter, CultureInfo.InvariantCulture));
            await process.WaitForExitAsync();
        }
        catch (ArgumentException)
        {
            // It has ended already.
        }
        File.Delete(settingsFile);
        return 0;
    }

    /// <summary>Answers once for nobody, while the game's window opens: the first answer is by far the slowest.</summary>
    private static async Task Rehearse(LocalServices services)
    {
        try
        {
            using var client = new HttpClient();
            await client.GetStringAsync(services.Settings.ForGame["versionService"]);
        }
        catch (HttpRequestException)
        {
            // The content is still being packed.
        }
    }
}
