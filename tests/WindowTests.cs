using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using Cinderhold.Desktop;
using Cinderhold.Engine;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)] // the engine and the game have global state

namespace Cinderhold.Tests;

public class WindowTests
{
    [Fact]
    public void The_game_opens_its_window_and_ends_by_itself_after_the_asked_frames()
    {
        using var process = Process.Start(Game("--frames", "3"))!;

        Assert.True(process.WaitForExit(60_000), "the window did not close");
        Assert.Equal(0, process.ExitCode);
    }

    [Fact]
    public void Nobody_else_can_lock_the_folder_of_the_player()
    {
        if (OperatingSystem.IsWindows()) return;
        var data = Directory.CreateTempSubdirectory("cinderhold-");
        var folder = data.CreateSubdirectory("cinderhold");
        folder.UnixFileMode |= UnixFileMode.OtherRead | UnixFileMode.OtherExecute;
        var start = Game("--frames", "1");
        start.Environment["XDG_DATA_HOME"] = data.FullName;
        start.Environment.Remove("CINDERHOLD_HOME");
        using (var process = Process.Start(start)!) process.WaitForExit();
        folder.Refresh();
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, folder.UnixFileMode);
        Assert.NotEmpty(folder.GetFiles("in-use"));
        data.Delete(recursive: true);
    }

    [Theory]
    [InlineData("CINDERHOLD_CONTENT", "nowhere", "./play")]
    [InlineData("DISPLAY", ":54321", "No window")]
    public void A_game_that_cannot_start_says_why(string variable, string value, string told)
    {
        var start = Game("--frames", "3");
        (start.Environment[variable], start.RedirectStandardError) = (value, true);
        using var process = Process.Start(start)!;

        Assert.Contains(told, process.StandardError.ReadToEnd());
        process.WaitForExit();
        Assert.Equal(1, process.ExitCode);
    }

    [Fact]
    public void The_terminal_shows_errors_but_not_that_the_game_restarts()
    {
        var shown = new List<string>();
        void Keep(string text, string stack, LogKind kind) => shown.AddRange(Terminal.Shows(text, kind) ? [text] : []);
        Log.Written += Keep;
        OutputLogger.Error("a fault");
        Log.Warning("a warning");
        OutputLogger.Error(MainReloadManager.Announcement);
        Log.Written -= Keep;
        Assert.EndsWith("a fault", Assert.Single(shown));
    }

    private static ProcessStartInfo Game(params string[] arguments) =>
        new("dotnet", [Path.Combine(AppContext.BaseDirectory, "Cinderhold.Desktop.dll"), .. arguments]);
}
