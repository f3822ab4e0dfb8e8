using System;
using System.IO;

namespace Cinderhold.Engine;

/// <summary>The folders that contain the game's files.</summary>
public static class Folders
{
    private const int MostPlayers = 100;

    private static string? _persistent;
    private static FileStream? _taken;

    /// <summary>The folder of the program itself. The level editor stores its files there.</summary>
    public static string Application { get; set; } = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);

    /// <summary>The folder of the packaged content, which is read-only. <c>./play</c> sets it through CINDERHOLD_CONTENT.</summary>
    public static string Packaged { get; set; } =
        Environment.GetEnvironmentVariable("CINDERHOLD_CONTENT") is { Length: > 0 } named ? Path.GetFullPath(named)
            : Path.Combine(AppContext.BaseDirectory, "packaged");

    /// <summary>
    /// The folder of the player's data. CINDERHOLD_HOME can name another one. A second game that runs at the same time belongs to
    /// another player, whose folder lies beside the first.
    /// </summary>
    public static string Persistent
    {
        get => _persistent ??= TakeFree(Home);
        set => Directory.CreateDirectory(_persistent = Path.GetFullPath(value));
    }

    /// <summary>The number of the game among those that run on this machine at the same time, from 1.</summary>
    public static int PlayerNumber { get; private set; } = 1;

    /// <summary>The folder of the first player.</summary>
    public static string Home => NamedHome is { Length: > 0 } home
        ? Path.GetFullPath(home)
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "cinderhold");

    private static string? NamedHome => Environment.GetEnvironmentVariable("CINDERHOLD_HOME");

    private static string TakeFree(string home)
    {
        for (int player = 1; ; player++)
        {
            string folder = player == 1 ? home : $"{home}-{player}";
            Directory.CreateDirectory(folder);
            // Another user could lock the file in the folder, and the player would find himself in the next one, without his town. A folder
            // that the player has named keeps the rights that he gave it.
            if (string.IsNullOrEmpty(NamedHome) && !OperatingSystem.IsWindows())
                File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
            try
            {
                // The operating system releases the lock when the process ends, even after a crash.
                _taken = new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                PlayerNumber = player;
                return folder;
            }
            catch (IOException) when (player < MostPlayers)
            {
                // Another running game uses this folder.
            }
        }
    }

    /// <summary>
    /// Combines a folder with a name that may come from a server or another player. Returns null when the path would leave the
    /// folder.
    /// </summary>
    public static string? Inside(string folder, string name)
    {
        name = name.Replace('\\', '/');
        if (name.Contains('\0') || Path.IsPathRooted(name)) return null;
        string root = Path.GetFullPath(folder), path = Path.GetFullPath(Path.Combine(root, name));
        return path.StartsWith(root.TrimEnd('/') + "/", StringComparison.Ordinal) ? path : null;
    }
}
