using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;
using System.Threading;

namespace Cinderhold.Journey;

/// <summary>A game that ./play has started on a virtual screen of its own, and the socket for its commands.</summary>
internal sealed class Game(string runFolder, string name)
{
    // The first start builds the game and packs its content.
    private static readonly TimeSpan _longestStart = TimeSpan.FromMinutes(10), _longestCommand = TimeSpan.FromMinutes(8);

    private string LogFile => Path.Combine(runFolder, name + ".log");

    private string ProcessFile => Path.Combine(runFolder, name + ".pid");

    // The socket is not in the run's folder, since its path is limited to about a hundred characters.
    private string SocketFile =>
        Path.Combine(Path.GetTempPath(), $"cinderhold-{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(LogFile)), 0, 8)}");

    public bool IsRunning
    {
        get
        {
            using var socket = Connect();
            return socket != null;
        }
    }

    public static List<Game> RunningIn(string runFolder) => !Directory.Exists(runFolder) ? [] :
        [.. Directory.GetFiles(runFolder, "*.pid").Select(file => new Game(runFolder, Path.GetFileNameWithoutExtension(file)))
            .Where(game => game.IsRunning)];

    /// <summary>Returns the data folder of the first player, which also contains that of the services.</summary>
    public static string HomeIn(string runFolder) => Path.Combine(runFolder, "player");

    /// <summary>Returns the folder for content that the services publish in place of the game's own, if it exists.</summary>
    public static string PublishedIn(string runFolder) => Path.Combine(runFolder, "published");

    public static void KillServices(string runFolder)
    {
        using var kill = Process.Start("pkill", ["-9", "-f", $"Cinderhold.Services.dll .* {Regex.Escape(HomeIn(runFolder))}/services "]);
        kill.WaitForExit();
        if (kill.ExitCode != 0) throw new JourneyException("no services run");
    }

    /// <summary>Overwrites a page of the database, as a failing disk may, once the services have ended.</summary>
    public static void GarbleSaves(string runFolder)
    {
        const int Page = 4096;
        string database = Path.Combine(HomeIn(runFolder), "services/cinderhold.db");
        if (!SpinWait.SpinUntil(() => !File.Exists(database + "-wal"), TimeSpan.FromSeconds(30)))
            throw new JourneyException("the services do not end");
        using var file = new FileStream(database, FileMode.Open, FileAccess.Write);
        file.Position = 2 * Page;
        file.Write([.. Enumerable.Repeat((byte)0xA5, Page)]);
    }

    public static void PutServicesForward(string runFolder, long seconds)
    {
        string file = SkippedFile(runFolder);
        long before = File.Exists(file) ? long.Parse(File.ReadAllText(file), CultureInfo.InvariantCulture) : 0;
        File.WriteAllText(file + ".new", (before + seconds).ToString(CultureInfo.InvariantCulture));
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>
    /// Starts the game and waits until its window is open. If another game is running, this one belongs to another player.
    /// </summary>
    public Answer Start(string[] arguments)
    {
        if (IsRunning) throw new JourneyException($"the game \"{name}\" runs already");

        // The game runs in a session of its own, so that it continues after the shell command has ended.
        const string Script = """exec setsid --wait xvfb-run -a -s "-screen 0 1920x1280x24" ./play "$@" </dev/null >>"$0" 2>&1""";
        var start = new ProcessStartInfo("bash", ["-c", Script, LogFile, .. arguments]);
        start.Environment["CINDERHOLD_HOME"] = HomeIn(runFolder);
        start.Environment["CINDERHOLD_REMOTE"] = SocketFile;
        start.Environment["CINDERHOLD_SKIPPED"] = SkippedFile(runFolder);
        start.Environment["CINDERHOLD_LEVELS"] = Directory.CreateDirectory(Path.Combine(runFolder, "levels")).FullName;
        if (Directory.Exists(PublishedIn(runFolder))) start.Environment["CINDERHOLD_PUBLISHED"] = PublishedIn(runFolder);
        start.Environment["LC_ALL"] = "C.UTF-8"; // the steps refer to English texts
        using var play = Process.Start(start)!;
        for (var clock = Stopwatch.StartNew(); !IsRunning; Thread.Sleep(100))
        {
            if (!play.HasExited && clock.Elapsed < _longestStart) continue;
            play.Kill(entireProcessTree: true);
            throw Ended("did not start");
        }
        var answer = Ask(["process"]);
        File.WriteAllText(ProcessFile, answer.Output[0]);
        return answer;
    }

    public Answer Ask(string[] words)
    {
        using var socket = Connect() ?? throw Ended("does not run");
        socket.ReceiveTimeout = (int)_longestCommand.TotalMilliseconds;
        try
        {
            socket.Send(Encoding.UTF8.GetBytes(JsonSerializer.Serialize(words) + "\n"));
            using var reader = new StreamReader(new NetworkStream(socket));
            return Answer.Read(reader.ReadToEnd().TrimEnd().Split('\n')) ?? throw Ended("has ended");
        }
        catch (Exception failure) when (failure is IOException or SocketException)
        {
            throw Ended("does not answer");
        }
    }

    /// <summary>Kills the process without a warning, as a power failure would.</summary>
    public void Kill()
    {
        if (!IsRunning) return;
        using var process = Process.GetProcessById(int.Parse(File.ReadAllText(ProcessFile), CultureInfo.InvariantCulture));
        process.Kill();
        AwaitEnd();
    }

    public void AwaitEnd()
    {
        string entry = $"/proc/{File.ReadAllText(ProcessFile)}";
        if (!SpinWait.SpinUntil(() => !Directory.Exists(entry), TimeSpan.FromSeconds(30))) throw Ended("does not end");
        File.Delete(ProcessFile);
        File.Delete(SocketFile);
    }

    private static string SkippedFile(string runFolder) => Path.Combine(runFolder, "skipped-seconds");

    private Socket? Connect()
    {
        var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            socket.Connect(new UnixDomainSocketEndPoint(SocketFile));
            return socket;
        }
        catch (SocketException)
        {
            socket.Dispose();
            return null;
        }
    }

    private JourneyException Ended(string how)
    {
        var lastLines = File.Exists(LogFile) ? File.ReadLines(LogFile).TakeLast(20) : [];
        return new JourneyException($"the game \"{name}\" {how}; {LogFile} ends:\n{string.Join('\n', lastLines)}");
    }
}
