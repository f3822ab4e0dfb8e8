using System;
using System.Diagnostics;
using System.Globalization;
using System.IO;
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
}
