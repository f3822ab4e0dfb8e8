/*
 * Runs the built services as processes of their own and judges them from outside, by exit code,
 * error output and the files in a temporary folder. A sleep process plays the game: the services
 * are given its id, and killing it ends the game. For each game a settings file holds the address
 * of the services, and the tests poll for that file because nothing else tells them that the
 * services are ready. Long-running processes go through Keep, so that Dispose can end them.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Services;
using Xunit;

namespace Cinderhold.Tests.Services;

/// <summary>Tests the services as ./play starts them: as processes that games on this machine share.</summary>
public sealed class ServicesProcessTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("cinderhold-services-").FullName;
    private readonly List<Process> _started = [];

    public void Dispose()
    {
        // Processes must be gone before the folder is, or they could still write into it while it
        // is deleted. Killing the whole tree also reaches children, such as what a bash game has
        // started.
        foreach (var process in _started)
        {
            process.Kill(entireProcessTree: true);
            process.WaitForExit();
            process.Dispose();
        }
        Directory.Delete(_folder, recursive: true);
    }

    private Process StartGame() => Keep(Process.Start("sleep", "600"));

    /// <summary>
    /// Without data, the services keep their files in _folder. The settings file lies in _folder in
    /// either case, so it can be written even where data is unusable.
    /// </summary>
    private Process StartServices(Process game, string? data = null) => Keep(Process.Start(
        new ProcessStartInfo("dotnet",
            [typeof(LocalServices).Assembly.Location, Folders.Packaged, data ?? _folder, SettingsOf(game), $"{game.Id}"])
        {
            RedirectStandardError = true,
        })!);

    private Process Keep(Process process)
    {
        _started.Add(process);
        return process;
    }

    private string SettingsOf(Process game) => Path.Combine(_folder, $"settings-{game.Id}.json");

    private static void Await(Func<bool> isSo) => Assert.True(SpinWait.SpinUntil(isSo, 60_000), "it did not come to that");

    /// <summary>
    /// Reads the file as soon as its name exists, so it counts on the whole JSON being there by
    /// then.
    /// </summary>
    private string AwaitAddress(Process game)
    {
        Await(() => File.Exists(SettingsOf(game)));
        return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(SettingsOf(game)))!["accountService"];
    }

    [Theory]
    [InlineData("a folder where the database belongs", "cinderhold.db is a folder")]
    [InlineData("a folder where the lock belongs", "services.lock")]
    [InlineData("a folder that takes no files", "/proc")]
    [InlineData("a file where the folder belongs", "already exists")]
    public void Services_that_cannot_use_their_folder_say_so_in_a_sentence(string what, string said)
    {
        // The wording of each case picks its setup, so a reworded case can silently lose its
        // fault.
        string data = what.EndsWith("takes no files") ? "/proc" : Path.Combine(_folder, "data");
        if (what.EndsWith("database belongs")) Directory.CreateDirectory(Path.Combine(data, "cinderhold.db"));
        if (what.EndsWith("lock belongs")) Directory.CreateDirectory(Path.Combine(data, "services.lock"));
        if (what.StartsWith("a file")) File.WriteAllText(data, "");
        var services = StartServices(StartGame(), data);
        // Reads to the end before waiting: a process whose error pipe is full would block and
        // never exit.
        string error = services.StandardError.ReadToEnd();
        services.WaitForExit();
        Assert.Equal(3, services.ExitCode);
        // Exactly one line that is not empty may come out, so a stack trace after the sentence
        // fails the test.
        string sentence = Assert.Single(error.Split('\n', StringSplitOptions.RemoveEmptyEntries));
        Assert.Contains("The services cannot use " + data, sentence);
        Assert.Contains(said, sentence);
    }

    [Fact]
    public void Services_that_end_during_a_game_come_back_after_a_fault_that_passes()
    {
        // With exec, sleep takes over the process id of the shell, so the id that the services
        // watch stays that of the game.
        var start = new ProcessStartInfo("bash", ["-c", "source .ci/machine; start_services Debug; await_services; exec sleep 600"])
        {
            WorkingDirectory = Repository.PathOf("."),
            Environment = { ["CINDERHOLD_HOME"] = _folder },
        };
        var game = Keep(Process.Start(start)!);
        string data = Path.Combine(_folder, "services"), settings = Path.Combine(data, $"{game.Id}.json");
        string file = Path.Combine(data, "services.lock");
        // The settings can appear while bash still runs; the command line shows when sleep has
        // replaced it.
        Await(() => File.Exists(settings) && File.ReadAllText($"/proc/{game.Id}/cmdline").StartsWith("sleep"));

        // The folder in place of the lock is put there before the kill, so that services which
        // start again meet the fault at once.
        File.Delete(file);
        Directory.CreateDirectory(file);
        // The pattern includes the test's own folder, which spares services that run for anything
        // else.
        Process.Start("pkill", ["-9", "-f", "Cinderhold.Services.dll .*" + _folder]).WaitForExit();
        Await(() => File.ReadAllText(Path.Combine(data, "log.txt")).Contains("cannot use"));
        Assert.False(File.Exists(settings));
        Directory.Delete(file);
        Await(() => File.Exists(settings));
    }

    [Fact]
    public void Services_end_though_another_program_has_got_the_id_of_a_game()
    {
        // The file is named after the test process, whose id is certainly in use, though the game
        // that it tells of has ended. Services that looked only at the id would wait for this
        // process and never end.
        File.WriteAllText(Path.Combine(_folder, $"{Environment.ProcessId}.game"), "of a game that has ended\n1");
        var game = StartGame();
        var services = StartServices(game);
        AwaitAddress(game);
        game.Kill();
        Assert.True(services.WaitForExit(30_000));
    }

    [Fact]
    public void The_next_services_wait_until_the_database_is_closed()
    {
        var game = StartGame();
        StartServices(game);
        AwaitAddress(game);
        Assert.False(IsUnlocked());
        game.Kill();
        Assert.True(SpinWait.SpinUntil(IsUnlocked, 30_000));
        // SQLite removes its write-ahead file when the last connection closes cleanly, so its
        // absence once the lock is free shows that the database was closed first.
        Assert.False(File.Exists(Path.Combine(_folder, "cinderhold.db-wal")));

        bool IsUnlocked()
        {
            try
            {
                // Opening without sharing fails with an IOException while another process holds
                // the file, and also if it does not exist. On success the file is closed again on
                // return, so the check keeps no lock.
                using var taken = new FileStream(Path.Combine(_folder, "services.lock"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }

    [Fact]
    public void No_game_keeps_the_address_of_services_that_were_killed()
    {
        Process first = StartGame(), second = StartGame();
        var serving = StartServices(first);
        string old = AwaitAddress(first);
        // The second services find the first at work on the same folder, so their game is given
        // the address that is already served.
        var standby = StartServices(second);
        Assert.Equal(old, AwaitAddress(second));

        serving.Kill();
        serving.WaitForExit();
        // Takes the port that has become free, so the next address must differ and whoever still
        // used the old one would show up as a pending connection.
        using var thief = new TcpListener(IPAddress.Loopback, new Uri(old).Port);
        thief.Start();
        Assert.True(SpinWait.SpinUntil(() => !File.Exists(SettingsOf(second)), 10_000));

        Assert.NotEqual(old, AwaitAddress(second));
        Assert.Equal(AwaitAddress(second), AwaitAddress(first));
        Assert.False(standby.HasExited);
        Assert.False(thief.Pending());
    }
}
