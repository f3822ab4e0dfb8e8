using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using Cinderhold.Engine;
using GameUpdate;

namespace Cinderhold.Tests.Update;

/// <summary>A game process that only runs its update, so that a test can kill it.</summary>
internal static class Player
{
    /// <returns>The update's return code.</returns>
    public static int Run(string[] args)
    {
        Folders.Packaged = args[0];
        Folders.Persistent = args[1];
        ClientConfig.VMS_EXTRANT_URL = args[2];
        ClientConfig.VMSExtrantUrlBackup1 = ClientConfig.VMS_EXTRANT_URL;
        ClientConfig.UPDATA_DIR = Path.Combine(Folders.Persistent, "update");
        var update = UpdateManager.GetInstance();
        Console.Out.WriteLine("starts");
        var running = RoutineProvider.Instance.StartRoutine(
            update.UpdateRoutine(ClientConfig.UPDATA_DIR, Path.Combine(Folders.Persistent, "Bundles/ver"), null, false, null));
        for (var clock = Stopwatch.StartNew(); !running.IsDone; Thread.Sleep(1))
        {
            float seconds = (float)clock.Elapsed.TotalSeconds;
            clock.Restart();
            GameLoop.Step(seconds);
        }
        return (int)update.returnCode;
    }

    /// <summary>Starts the process and returns when its update begins.</summary>
    public static Process Start(string package, string home, string versionService)
    {
        var process = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Player).Assembly.Location, package, home, versionService]) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line && line != "starts")
        {
        }
        // The output is read all the time, because the process would otherwise block when the pipe is full.
        _ = process.StandardOutput.ReadToEndAsync();
        return process;
    }
}
