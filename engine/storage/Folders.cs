using System;
using System.IO;

namespace Cinderhold.Engine;

/// <summary>Where the game's files lie.</summary>
public static class Folders
{
    private const int MostPlayers = 100;

    private static string? _persistent;
    private static FileStream? _taken;

    /// <summary>Where the program itself lies. Its editors keep their files there.</summary>
    public static string Application { get; set; } = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);

    /// <summary>What came with the game; only read. <c>./play</c> names it with CINDERHOLD_CONTENT.</summary>
    public static string Packaged { get; set; } =
        Environment.GetEnvironmentVariable("CINDERHOLD_CONTENT") is { Length: > 0 } named ? Path.GetFullPath(named)
            : Path.Combine(AppContext.BaseDirectory, "packaged");

    /// <summary>
    /// What the game keeps for its player. CINDERHOLD_HOME names another place for it. A second game that runs at the same
    /// time is another player's, with a folder of its own beside the first.
    /// </summary>
    public static string Persistent
    {
        get => _persistent ??= TakeFree(Home);
        set => Directory.CreateDirectory(_persistent = Path.GetFullPath(value));
    }

    /// <summary>1 for the first game that runs on this machine, 2 for a second one beside it, and so on.</summary>
    public static int PlayerNumber { get; private set; } = 1;

    /// <summary>The folder of the first player.</summary>
    public static string Home => Environment.GetEnvironmentVariable("CINDERHOLD_HOME") is { Length: > 0 } home
        ? Path.GetFullPath(home)
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "cinderhold");

    private static string TakeFree(string home)
    {
        for (int player = 1; ; player++)
        {
            string folder = player == 1 ? home : $"{home}-{player}";
            Directory.CreateDirectory(folder);
            try
            {
                // The system lets go of it when this process ends, however it ends.
                _taken = new FileStream(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                PlayerNumber = player;
                return folder;
            }
            catch (IOException) when (player < MostPlayers)
            {
                // Somebody plays with it.
            }
        }
    }

    /// <summary>
    /// The full path of a name from outside (a list, a server, another player) under a folder, or null when it would
    /// leave that folder.
    /// </summary>
    public static string? Inside(string folder, string name)
    {
        name = name.Replace('\\', '/');
        if (name.Contains('\0') || Path.IsPathRooted(name)) return null;
        string root = Path.GetFullPath(folder), path = Path.GetFullPath(Path.Combine(root, name));
        return path.StartsWith(root.TrimEnd('/') + "/", StringComparison.Ordinal) ? path : null;
    }
}
