using System;
using System.Diagnostics;
using System.IO;
using System.Net.Sockets;
using Xunit;

namespace Cinderhold.Tests;

public class SoundServerTests
{
    [Fact]
    public void The_game_ends_though_the_sound_server_never_answers()
    {
        var folder = Directory.CreateTempSubdirectory("cinderhold-");
        string address = Path.Combine(folder.FullName, "sound");
        using var server = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        server.Bind(new UnixDomainSocketEndPoint(address));
        server.Listen();
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Cinderhold.Desktop.dll"), "--frames", "3"]);
        start.Environment["PULSE_SERVER"] = $"unix:{address}";
        using var process = Process.Start(start)!;

        // The library that talks to the server would give up after 30 seconds.
        Assert.True(process.WaitForExit(20_000), "the game waits for the sound server");
        Assert.Equal(0, process.ExitCode);
        folder.Delete(recursive: true);
    }
}
