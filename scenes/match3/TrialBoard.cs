using System.Linq;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Starts a battle on a board without matches, with some given pieces.</summary>
internal static class TrialBoard
{
    private const int Size = 9;
    private static readonly string[] _plain = ["NORMAL_A", "NORMAL_B", "NORMAL_C", "NORMAL_D", "NORMAL_E"];

    public static readonly ZCoordinate Middle = new(4, 4), Left = new(3, 4);

    public static void Start(MatchManager match, string? left, string middle) =>
        Start(match, left == null ? [(Middle, middle)] : [(Left, left), (Middle, middle)]);

    /// <param name="chosen">The position and name of each piece; "ZOMBIE:2" is a zombie of level 2.</param>
    public static void Start(MatchManager match, params (ZCoordinate At, string Name)[] chosen) => Start(match, Level(chosen));

    public static void Start(MatchManager match, ZEraseMapData level)
    {
        if (ZEraseManager.Instance.eraseController != null) match.ExitGame(releaseCache: false);
        match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [level], Seed = 3 });
    }

    public static ZEraseMapData Level(params (ZCoordinate At, string Name)[] chosen)
    {
        var level = new ZEraseMapData { width = Size, height = Size, Source = "trial", limit = 30 };
        // The colors are arranged so that no three equal ones are adjacent in a row.
        string[] elements = [.. Enumerable.Range(0, Size * Size).Select(i => _plain[(i % Size + 2 * (i / Size)) % _plain.Length])];
        string[] parameters = [.. Enumerable.Repeat("", elements.Length)];
        foreach (var (at, name) in chosen)
            (elements[at.y * Size + at.x], parameters[at.y * Size + at.x]) =
                name.Split(':', 2) is [var bare, var parameter] ? (bare, parameter) : (name, "");
        level.layers.Add(new ZEraseMapData.LayerData { layer = "OBJECT", elements = [.. elements], eleParams = [.. parameters] });
        level.creators.Add(new ZEraseMapData.CreatorData { elements = [.. _plain.Select(name => new ZEraseMapData.KeyValue(name, 1, 0, 0))] });
        level.genPositions = [.. Enumerable.Range(0, Size).Select(x => new ZEraseMapData.GenPos(x, Size - 1, 0))];
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_A", count = 60 });
        return level;
    }
}
