using System.Diagnostics;
using System.IO;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)] // the engine and the game have one world, as in play

namespace Cinderhold.Tests;

public class WindowTests
{
    [Fact]
    public void The_game_opens_its_window_and_ends_by_itself_after_the_asked_frames()
    {
        var game = Path.Combine(Path.GetDirectoryName(typeof(WindowTests).Assembly.Location)!, "Cinderhold.Desktop.dll");
        using var process = Process.Start(new ProcessStartInfo("dotnet", [game, "--frames", "3"]))!;

        Assert.True(process.WaitForExit(60_000), "the window did not close");
        Assert.Equal(0, process.ExitCode);
    }
}
