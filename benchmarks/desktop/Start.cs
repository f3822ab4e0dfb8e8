/*
 * Times whole processes from launch to exit: an empty window, the game up to its first frame, and
 * the game up to its title screen. Run starts local services in a temporary folder and hands their
 * settings to each process through environment variables, so all starts of the game share one home
 * folder. Seconds launches and times each process, and the goals are ratios of the shortest times.
 * Once the services are gone, the Adaptors benchmark runs as well.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Text.Json;
using Cinderhold.Engine;
using Cinderhold.Services;

namespace Cinderhold.Benchmarks;

/// <summary>Measures the time until the game is ready, each time in a new process.</summary>
public sealed class Start : Bench
{
    private const string Title = "UIContainer/UIRoot/UnderUILayer/TitleScreen(Clone)";

    public override string About => "from a double-click to the first frame and to the title screen, against an empty window";

    public override void Run()
    {
        string folder = Directory.CreateTempSubdirectory("cinderhold-").FullName, settings = Path.Combine(folder, "services.json");
        var services = LocalServices.Start(Folders.Packaged, Path.Combine(folder, "services")).GetAwaiter().GetResult();
        try
        {
            File.WriteAllText(settings, JsonSerializer.Serialize(services.Settings.ForGame));
            var game = new Dictionary<string, string> { ["CINDERHOLD_HOME"] = Path.Combine(folder, "home"), ["CINDERHOLD_SERVICES"] = settings };
            string desktop = typeof(Desktop.GameWindow).Assembly.Location, here = typeof(Start).Assembly.Location;

            // The first start also installs an update, so it is not counted.
            Seconds(desktop, game, "--until", Title);
            // The programs take turns, so that temporary load affects all of them.
            var times = Enumerable.Range(0, 5).Select(_ =>
                (Empty: Seconds(here, game, EmptyWindow.Option), First: Seconds(desktop, game, "--frames", "1"),
                    Title: Seconds(desktop, game, "--until", Title))).ToArray();
            // The shortest of five starts is the one that other load disturbed least.
            double empty = times.Min(time => time.Empty);
            AtMost("first frame, times an empty window", times.Min(time => time.First) / empty, 4);
            AtMost("title screen, times an empty window", times.Min(time => time.Title) / empty, 12);
        }
        finally
        {
            // The services stop before the folder that holds their data is deleted.
            services.DisposeAsync().AsTask().Wait();
            Directory.Delete(folder, recursive: true);
        }
        // Every frame of the running game contains calls between scripts and client.
        new Adaptors().Run();
    }

    /// <summary>
    /// Returns elapsed time rather than processor time, because the work happens in another
    /// process, which the clock of this thread does not see.
    /// </summary>
    private static double Seconds(string program, Dictionary<string, string> environment, params string[] options)
    {
        var start = new ProcessStartInfo("dotnet", [program, .. options]) { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var (name, value) in environment) start.Environment[name] = value;
        long began = Stopwatch.GetTimestamp();
        using var process = Process.Start(start)!;
        // Both redirected streams have to be drained, or a process that fills a pipe would block
        // and never exit. Errors are read in the background and dropped while the output is read
        // here.
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        // A failed start may end early and look fast, so it stops the benchmark instead of
        // entering the times.
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"{Path.GetFileName(program)} {string.Join(' ', options)} ended with {process.ExitCode}");
        return Stopwatch.GetElapsedTime(began).TotalSeconds;
    }
}
