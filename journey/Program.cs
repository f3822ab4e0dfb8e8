using System;
using System.Diagnostics;
using System.IO;
using System.Linq;

namespace Cinderhold.Journey;

/// <summary>Plays the real game: through its chapters for .ci/journey, command by command for .ci/drive. See README.md.</summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        try
        {
            return args switch
            {
                ["journey", var folder, .. var rest] => Travel(new Driver(folder), rest),
                ["drive", var folder, .. var lines] => Drive(new Driver(folder), lines),
                _ => throw new JourneyException(".ci/journey FOLDER [--keep] [CHAPTER...]\n.ci/drive FOLDER 'COMMAND'..."),
            };
        }
        catch (JourneyException failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    private static int Travel(Driver driver, string[] words)
    {
        var chapters = Chapter.Choose([.. words.Where(word => word != "--keep")]);
        var clock = Stopwatch.StartNew();
        driver.Clear();
        Console.CancelKeyPress += (_, _) => driver.KillAll();
        try
        {
            foreach (var chapter in chapters) driver.Play(chapter);
        }
        finally
        {
            if (!words.Contains("--keep")) driver.KillAll();
            driver.TellExceptionsOfServices();
        }
        Console.WriteLine($"The journey is over after {clock.Elapsed.TotalSeconds:0} s; its pictures are in {driver.Folder}.");
        return driver.HasUnexpectedErrors ? throw new JourneyException("It failed: errors were logged that no step allows.") : 0;
    }

    private static int Drive(Driver driver, string[] lines)
    {
        Directory.CreateDirectory(driver.Folder);
        foreach (string line in lines) driver.Run(Chapter.WordsOf(line));
        return driver.HasUnexpectedErrors ? 1 : 0;
    }
}
